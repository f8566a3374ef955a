import { showDestructiveAlert } from '#/foundation/feedback/alerts';
import { i18n } from '#/localisation/i18n';

/** Asks before what the nurse has entered in a visit is lost. */
export const askToDiscardVisit = (question: { onConfirm: () => void; onCancel?: () => void }): void =>
  showDestructiveAlert({
    title: i18n.t('visitUnsavedChangesAlert.title'),
    message: i18n.t('visitUnsavedChangesAlert.message'),
    confirmButtonMessage: i18n.t('visitUnsavedChangesAlert.confirmButtonMessage'),
    ...question,
  });
