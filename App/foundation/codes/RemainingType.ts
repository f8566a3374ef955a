/** How a reminder ends: after some more times, or on a date. */
export const RemainingType = { TIMES: 'TIMES', DATE: 'DATE' } as const;
export type RemainingType = (typeof RemainingType)[keyof typeof RemainingType];
