import { i18n } from '#/localisation/i18n';
import { InterventionRequestStatus } from '#/foundation/codes/InterventionRequestStatus';
import { PeriodUnit } from '#/foundation/codes/PeriodUnit';
import type { Activity } from '#/foundation/records/Activity';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { ArrayUtil } from './ArrayUtil';
import { DateUtil } from './DateUtil';
import { MapUtil } from './MapUtil';

const UNIT_KEYS = { [PeriodUnit.DAY]: 'day', [PeriodUnit.WEEK]: 'week', [PeriodUnit.MONTH]: 'month' } as const;

export const InterventionRequestUtil = {
  /** Returns "Repeat every 2 days, 3 per day", or without `full` only the part before the comma. */
  calculateFrequency: ({ period, periodUnit, count }: InterventionRequest, full: boolean = true): string => {
    const unitKey = periodUnit && UNIT_KEYS[periodUnit];
    // The numbers mean nothing without a unit.
    if (!unitKey) {
      return i18n.t('prescriptionsScreen.noFrequency');
    }
    const every = period || 1;
    const frequency = i18n.t('prescriptionsScreen.repeatEveryXTimes', {
      count: every,
      period: every,
      periodUnit: i18n.t(unitKey, { count: every }),
      periodUnit_singular: i18n.t(unitKey),
      amount: count,
    });
    const [short = frequency] = frequency.split(',');
    return full && count ? frequency : short;
  },

  /**
   * Returns the medication activities of the active requests that have begun, each medication once: as it was prescribed
   * last. Care goes on while its renewal is on the way, so a request that has ended counts until another one for the same
   * act lasts longer. Beside a care act, what its own request prescribes comes first, and replaces other doses.
   */
  getTreatments(requests: InterventionRequest[] = [], ownRequestId?: string): Activity[] {
    const isOwn = ({ resourceId }: InterventionRequest) => resourceId === ownRequestId;
    const begun = requests.filter(
      request =>
        request.status === InterventionRequestStatus.ACTIVE &&
        (isOwn(request) || !DateUtil.isDateInFuture(request.startDate)),
    );
    const hasEnded = ({ endDate }: InterventionRequest) => DateUtil.isDateInPast(endDate);
    const current = begun.filter(
      request =>
        !hasEnded(request) ||
        !begun.some(
          ({ code, endDate }) =>
            code?.code === request.code?.code && (!endDate || DateUtil.isDateAfter(request.endDate, endDate)),
        ),
    );
    const listMedications = (list: InterventionRequest[]) =>
      list.flatMap(({ activities = [] }) => activities).filter(({ medicationRequest }) => medicationRequest);
    const lastFirst = [...current].sort(
      (a, b) => Number(hasEnded(a)) - Number(hasEnded(b)) || DateUtil.compare(b.startDate, a.startDate),
    );
    const latest = ArrayUtil.filterUniqueByProperty(listMedications(lastFirst), 'medicationRequest.medicationName');
    const own = listMedications(current.filter(isOwn));
    const ownNames = own.map(({ medicationRequest }) => medicationRequest?.medicationName);
    const others = listMedications(current).filter(
      activity => latest.includes(activity) && !ownNames.includes(activity.medicationRequest?.medicationName),
    );
    return [...own, ...others];
  },

  /** Groups requests by intervention code, in order of first appearance. */
  groupByCode: (requests: InterventionRequest[]): Map<string, InterventionRequest[]> =>
    MapUtil.groupBy(requests, ({ code }) => code.code),
};
