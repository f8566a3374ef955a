import { QuestionnaireType } from '#/foundation/codes/QuestionnaireType';
import type { QuestionnaireItem } from '#/foundation/records/QuestionnaireResponse';
import { isSame } from '#/foundation/util/keepChanges';
import { QuestionnaireUtil } from '#/foundation/util/QuestionnaireUtil';
import { joinTexts } from '#/foundation/util/TextUtil';

/**
 * Compares only what was answered. A server may describe the questions differently at each reading, for example with
 * the options in another order.
 */
export const haveSameAnswers = (one: readonly QuestionnaireItem[], other: readonly QuestionnaireItem[]): boolean => {
  const [answers, others] = [one, other].map(items =>
    Object.fromEntries(
      QuestionnaireUtil.getQuestions(items).map(({ linkId, answer }) => [linkId, { ...answer, answers: undefined }]),
    ),
  );
  return isSame(answers, others);
};

const getText = (item?: QuestionnaireItem) => item?.answer?.valueString ?? '';

/**
 * Returns the latest items with what the nurse has answered since the `former` ones. Where somebody else has answered
 * the same question, hers counts; of long texts, both are kept.
 */
export const joinAnswers = (
  own: readonly QuestionnaireItem[],
  former: readonly QuestionnaireItem[],
  latest: readonly QuestionnaireItem[],
): QuestionnaireItem[] =>
  latest.map(item => {
    const [hers, before] = [own, former].map(items => items.find(({ linkId }) => linkId === item.linkId));
    if (item.type === QuestionnaireType.GROUP) {
      return { ...item, items: joinAnswers(hers?.items ?? [], before?.items ?? [], item.items ?? []) };
    }
    if (!hers || isSame(hers.answer, before?.answer)) {
      return item;
    }
    return item.type === QuestionnaireType.LONG_TEXT
      ? { ...item, answer: { valueString: joinTexts(getText(hers), getText(before), getText(item)) } }
      : { ...item, answer: hers.answer };
  });
