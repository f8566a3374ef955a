import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import type { Patient } from '#/foundation/records/Patient';
import { matches, splitWords } from '#/foundation/util/TextUtil';
import { i18n } from '#/localisation/i18n';

type Named = Pick<Patient, 'firstName' | 'lastName'>;

/** The card may have more first names than the file, or fewer. */
const getCallName = ({ firstName, lastName }: Named): string => `${lastName} ${splitWords(firstName)[0]}`;

const haveSameName = (one: Named, other: Named): boolean =>
  matches(getCallName(one), getCallName(other)) && matches(getCallName(other), getCallName(one));

/**
 * Says whose card was refused at a patient's visit: otherwise the nurse takes it for a fault of the card. The store has
 * only the error's key, since errors are logged.
 */
export function explainFalseCard(card?: Named, patient?: Named): string {
  const message = getErrorMessage(ErrorMessageKey.FALSE_EID);
  if (!card || !patient || haveSameName(card, patient)) {
    return message;
  }
  const name = `${card.firstName} ${card.lastName}`.trim();
  return `${message} ${i18n.t('errorMessages.falseEidError.cardOf', { name })}`;
}
