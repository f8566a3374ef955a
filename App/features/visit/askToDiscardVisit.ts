import { showDestructiveAlert } from '#/foundation/feedback/alerts';
import type { Patient } from '#/foundation/records/Patient';
import { i18n } from '#/localisation/i18n';

/** Asks before what the nurse has entered in a patient's visit is lost. A message may be leading her to another one. */
export const askToDiscardVisit = (patient?: Patient) => (question: { onConfirm: () => void; onCancel?: () => void }) =>
  showDestructiveAlert({
    title: i18n.t('visitUnsavedChangesAlert.title'),
    message: i18n.t('visitUnsavedChangesAlert.message', {
      name: patient ? `${patient.lastName} ${patient.firstName}` : i18n.t('unsavedInput.unnamed'),
    }),
    confirmButtonMessage: i18n.t('visitUnsavedChangesAlert.confirmButtonMessage'),
    ...question,
  });
