import type { Visit } from '#/foundation/records/Visit';
import { DateFormatter } from '#/foundation/util/DateFormatter';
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

/** Returns a sentence for each thing that has changed in the visit, or none. */
export function describeNews(visit: Visit, before: Visit): string[] {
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
  return news.length === 0 && visit.version > before.version ? [i18n.t('unsavedInput.changed')] : news;
}
