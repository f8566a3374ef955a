/*
 * Translates the units of a repeat interval, for a dropdown and for use inside other labels.
 */
import { PeriodUnit } from '#/foundation/codes/PeriodUnit';
import { i18n } from '#/localisation/i18n';

const KEYS = {
  [PeriodUnit.DAY]: 'prescriptionProposalForm.repeatEveryInterval.days',
  [PeriodUnit.WEEK]: 'prescriptionProposalForm.repeatEveryInterval.weeks',
  [PeriodUnit.MONTH]: 'prescriptionProposalForm.repeatEveryInterval.months',
} as const;

/**
 * A function instead of a constant, so that the labels are translated at the time of the call.
 */
export const getIntervalItems = () => Object.values(PeriodUnit).map(value => ({ label: i18n.t(KEYS[value]), value }));

/** The unit in lower case, for use within a sentence. */
export const defineIntervalLabel = (unit: PeriodUnit = PeriodUnit.DAY): string => i18n.t(KEYS[unit]).toLowerCase();
