/*
 * Picks one message by the visit's present status and first hides the flash message that may still
 * be showing. A cancelled visit gets an alert, the others a passing message.
 */
import { hideFlashMessage } from '#/device/flashMessages';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { showInfoMessage } from '#/foundation/feedback/messages';
import type { Visit } from '#/foundation/records/Visit';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { i18n } from '#/localisation/i18n';
import { describeExecution } from './describeNews';

/** Tells the nurse what a colleague has done with a visit whose form closes for that reason. */
export function tellNewStatus(visit: Visit): void {
  hideFlashMessage();
  if (VisitUtil.isVisitCancelled(visit)) {
    showAlertWithButtons(i18n.t('unsavedInput.cancelled'), i18n.t('unsavedInput.cancelledMeanwhile'), []);
  } else if (VisitUtil.isVisitPlanned(visit)) {
    showInfoMessage(i18n.t('unsavedInput.planned'), i18n.t('unsavedInput.plannedByColleague'));
  } else {
    // Whatever is neither cancelled nor planned is reported as executed, with the name of its
    // executor.
    showInfoMessage(i18n.t('unsavedInput.executed'), describeExecution(visit));
  }
}
