export const ObservationSet = { BASIC: 'BASIC', VITAL: 'VITAL', KATZ: 'KATZ', WOUND: 'WOUND' } as const;
export type ObservationSet = (typeof ObservationSet)[keyof typeof ObservationSet];
