/*
 * Words what a colleague did to a visit, either as a list of news from comparing two versions or
 * as a direct message when it can no longer be saved as planned.
 */
import { hideFlashMessage } from '#/device/flashMessages';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { showInfoMessage } from '#/foundation/feedback/messages';
import type { Visit } from '#/foundation/records/Visit';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { PractitionerFormatter } from '#/foundation/util/PractitionerFormatter';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { i18n } from '#/localisation/i18n';

export const describeExecution = ({ executor }: Visit): string =>
  i18n.t('unsavedInput.executedBy', { name: PractitionerFormatter.formatName(executor) });

/** Returns nothing if nobody has changed the visit. */
export function describeNews(visit: Visit, before: Visit): string[] {
  // Execution and a move to another day can both apply, and then come in this order. Empty strings
  // are dropped.
  const news = [
    VisitUtil.isVisitPlanned(before) && VisitUtil.isVisitExecuted(visit) ? describeExecution(visit) : '',
    visit.date === before.date
      ? ''
      : i18n.t('unsavedInput.movedTo', { day: DateFormatter.formatToReadableDay(visit.date) }),
  ].filter(Boolean);
  // The general text appears only if nothing specific was found: version 4 after 3, with the same
  // day and status, gives one line, and equal versions give an empty list.
  return news.length === 0 && visit.version > before.version ? [i18n.t('unsavedInput.changed')] : news;
}

/** Tells the nurse what a colleague has done with a visit that she took for planned. */
export function tellNoLongerPlanned(visit: Visit): void {
  hideFlashMessage();
  if (VisitUtil.isVisitCancelled(visit)) {
    showAlertWithButtons(i18n.t('unsavedInput.cancelled'), i18n.t('unsavedInput.cannotSave'), []);
  } else {
    // Callers must not pass a planned visit, which would be reported as executed.
    showInfoMessage(i18n.t('unsavedInput.executed'), describeExecution(visit));
  }
}
