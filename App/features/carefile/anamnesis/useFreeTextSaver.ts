import { useAppSelector } from '#/core/store/hooks';
import { selectUserLanguage, selectUserProfile } from '#/core/user/userSelectors';
import { QuestionnaireAPI } from '#/data/questionnaire/QuestionnaireAPI';
import { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import { mapQuestionnaire } from '#/foundation/records/QuestionnaireResponse';
import { joinTexts } from '#/foundation/util/TextUtil';

const { ANAMNESIS_FREE_TEXT } = QuestionnaireSet;

/**
 * Returns a function that saves a changed text as a new response, with what somebody else has written since, and returns
 * all of that.
 */
export const useFreeTextSaver = (patientResourceId: string, visitResourceId?: string) => {
  const author = useAppSelector(selectUserProfile)?.practitionerRole;
  const language = useAppSelector(selectUserLanguage);

  return (shown = '') => {
    // All that she has read or written: an attempt whose answer was lost may have been stored.
    let known = shown;
    return async (text: string) => {
      const latest = await QuestionnaireAPI.findLatest(patientResourceId, ANAMNESIS_FREE_TEXT);
      const question = latest?.item[0];
      if (!question || !author) {
        throw new Error('There is nothing to put the text in');
      }
      const stored = question.answer?.valueString ?? '';
      const valueString = joinTexts(text, known, stored);
      if (valueString === stored) {
        return stored;
      }
      // The empty line keeps it different from whatever she types next, which would count as unchanged.
      known = `\n${known}\n${text}`;
      const item = [{ ...question, answer: { ...question.answer, valueString } }];
      const previous = { ...latest, item, visitResourceId };
      const response = mapQuestionnaire(previous, ANAMNESIS_FREE_TEXT, patientResourceId, author, language);
      await QuestionnaireAPI.create(patientResourceId, response);
      return valueString;
    };
  };
};
