import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import type { Patient } from '#/foundation/records/Patient';
import { matches } from '#/foundation/util/TextUtil';
import { i18n } from '#/localisation/i18n';

type Named = Pick<Patient, 'firstName' | 'lastName'>;

/**
 * Says whose card was refused at a patient's visit: otherwise the nurse takes it for a fault of the card. The store has
 * only the error's key, since errors are logged.
 */
export function explainFalseCard(card?: Named, patient?: Named): string {
  const message = getErrorMessage(ErrorMessageKey.FALSE_EID);
  // The card may have more first names than the file.
  if (!card || !patient || matches(`${card.lastName} ${card.firstName}`, `${patient.lastName} ${patient.firstName}`)) {
    return message;
  }
  const name = `${card.firstName} ${card.lastName}`.trim();
  return `${message} ${i18n.t('errorMessages.falseEidError.cardOf', { name })}`;
}
