import { i18n } from '#/localisation/i18n';
import { InterventionRequestStatus } from '#/foundation/codes/InterventionRequestStatus';
import { PeriodUnit } from '#/foundation/codes/PeriodUnit';
import type { Activity } from '#/foundation/records/Activity';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { ArrayUtil } from './ArrayUtil';
import { DateUtil } from './DateUtil';
import { MapUtil } from './MapUtil';

const hasBegun = ({ status, startDate }: InterventionRequest): boolean =>
  status === InterventionRequestStatus.ACTIVE && !DateUtil.isDateInFuture(startDate);

const hasEnded = ({ status, endDate }: InterventionRequest): boolean =>
  status !== InterventionRequestStatus.ACTIVE || DateUtil.isDateInPast(endDate);

const listMedications = (requests: InterventionRequest[]): Activity[] =>
  requests.flatMap(({ activities = [] }) => activities).filter(({ medicationRequest }) => medicationRequest);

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
   * act lasts longer.
   */
  getTreatments(requests: InterventionRequest[] = []): Activity[] {
    const begun = requests.filter(hasBegun);
    const current = begun.filter(
      request =>
        !hasEnded(request) ||
        !begun.some(
          ({ code, endDate }) =>
            code?.code === request.code?.code && (!endDate || DateUtil.isDateAfter(request.endDate, endDate)),
        ),
    );
    const lastFirst = [...current].sort(
      (a, b) => Number(hasEnded(a)) - Number(hasEnded(b)) || DateUtil.compare(b.startDate, a.startDate),
    );
    const latest = ArrayUtil.filterUniqueByProperty(listMedications(lastFirst), 'medicationRequest.medicationName');
    return listMedications(current).filter(activity => latest.includes(activity));
  },

  /**
   * Returns the same for a care act: first the doses of its own request, or once that has ended, of those that have
   * followed it, instead of other doses of the same medicine. The visit has a newer copy of its request if it was read
   * after the care plan.
   */
  getTreatmentsOfAct(requests: InterventionRequest[] = [], request: InterventionRequest): Activity[] {
    const planned = requests.find(({ resourceId }) => resourceId === request.resourceId);
    const own = planned && planned.version >= request.version ? planned : { ...planned, ...request };
    const following = requests.filter(
      other =>
        other.code?.code === own.code?.code &&
        DateUtil.isDateAfter(own.startDate, other.startDate) &&
        hasBegun(other) &&
        !hasEnded(other),
    );
    const doses = listMedications(hasEnded(own) && following.length > 0 ? following : [own]);
    const nameOf = ({ medicationRequest }: Activity) => medicationRequest?.medicationName;
    // These doses stand below the act's name, and not always in an activity.
    const named = hasEnded(own) ? [] : (request.medicationRequests ?? []);
    const names = [...doses.map(nameOf), ...named.map(({ medicationName }) => medicationName)];
    const others = InterventionRequestUtil.getTreatments(requests).filter(other => !names.includes(nameOf(other)));
    return [...doses, ...others];
  },

  /** Groups requests by intervention code, in order of first appearance. */
  groupByCode: (requests: InterventionRequest[]): Map<string, InterventionRequest[]> =>
    MapUtil.groupBy(requests, ({ code }) => code.code),
};
