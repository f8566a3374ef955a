/** Whether a reminder ends after a number of times or on a date. */
export const RemainingType = { TIMES: 'TIMES', DATE: 'DATE' } as const;
export type RemainingType = (typeof RemainingType)[keyof typeof RemainingType];
