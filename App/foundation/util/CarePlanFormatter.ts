/*
 * Writes a care plan's period, its number of visits and its frequency as short texts for display.
 */
import { i18n } from '#/localisation/i18n';
import type { CarePlan } from '#/foundation/records/CarePlan';
import { DateFormatter } from './DateFormatter';
import { InterventionRequestUtil } from './InterventionRequestUtil';

/**
 * Days win over interventions when both are known. `count` lets the translation choose between
 * "day" and "days".
 */
const formatVisitCount = ({ numberOfDaysWithInterventions: days = 0, numberOfInterventions = 0 }: CarePlan): string =>
  days > 0 ? `${days} ${i18n.t('day', { count: days })}` : i18n.t('xTimes', { count: numberOfInterventions });

export const CarePlanFormatter = {
  // A plan without an end date shows its start alone, without the separator.
  formatDate: ({ startDate, endDate }: CarePlan): string =>
    [startDate, ...(endDate ? [endDate] : [])].map(date => DateFormatter.formatToStandardDate(date)).join(' > '),

  formatVisitCount,

  /** Returns "3 days / Repeat every day", or an empty text for a plan without prescriptions. */
  formatFrequency: (carePlan: CarePlan): string => {
    // The first prescription stands for the whole plan, so the order of the list decides which
    // frequency is shown.
    const [first] = carePlan.interventionRequests ?? [];
    return first ? `${formatVisitCount(carePlan)} / ${InterventionRequestUtil.calculateFrequency(first, false)}` : '';
  },
};
