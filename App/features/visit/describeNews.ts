import type { Visit } from '#/foundation/records/Visit';
import { hasExactly } from '#/foundation/util/containsAll';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { describeTask } from '#/foundation/util/describeTask';
import { PractitionerFormatter } from '#/foundation/util/PractitionerFormatter';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { i18n } from '#/localisation/i18n';

export const describeExecution = ({ executor }: Visit): string =>
  i18n.t('unsavedInput.executedBy', { name: PractitionerFormatter.formatName(executor) });

const listMedication = ({ interventions }: Visit): string =>
  interventions
    .flatMap(({ interventionRequest }) => interventionRequest?.medicationRequests ?? [])
    .map(({ description = '' }) => description)
    .sort()
    .join('\n');

const describeContent = (visit: Visit, isPlan: boolean) => ({
  ...describeTask(visit),
  time: isPlan && visit.time,
  note: visit.note,
  reason: [visit.statusReasonCodes, visit.statusReasonCodeText],
  // The rest of her own documents changes when they are sent.
  documents: (visit.documents ?? []).map(({ title }) => title).sort(),
});

/**
 * Returns a sentence for each thing that has changed in the visit, or none if she has nothing else to do than before.
 * Another hour only counts in its plan.
 */
export function describeNews(visit: Visit, before: Visit, isPlan = false): string[] {
  const isPlanned = VisitUtil.isVisitPlanned(visit);
  const { date, executor } = visit;
  const news = [
    VisitUtil.isVisitPlanned(before) && VisitUtil.isVisitExecuted(visit) && describeExecution(visit),
    date !== before.date && i18n.t('unsavedInput.movedTo', { day: DateFormatter.formatToReadableDay(date) }),
    isPlanned &&
      executor &&
      executor.resourceId !== before.executor?.resourceId &&
      i18n.t('unsavedInput.givenTo', { name: PractitionerFormatter.formatName(executor) }),
    // The server may show an executed visit with today's prescription.
    isPlanned && listMedication(visit) !== listMedication(before) && i18n.t('unsavedInput.medicationChanged'),
  ].filter(text => typeof text === 'string');
  // What the phone adds to a visit by itself, such as a new wound, doesn't raise its version.
  const isChanged =
    visit.version > before.version && !hasExactly(describeContent(visit, isPlan), describeContent(before, isPlan));
  return news.length === 0 && isChanged ? [i18n.t('unsavedInput.changed')] : news;
}
