export const PeriodUnit = {
  DAY: 'DAY',
  WEEK: 'WEEK',
  MONTH: 'MONTH',
} as const;
export type PeriodUnit = (typeof PeriodUnit)[keyof typeof PeriodUnit];
