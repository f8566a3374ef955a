export const TreatmentActivity = {
  COMPRESSION: 'compression',
  BANDAGING: 'bandaging',
  FIXATION: 'fixation',
  CLEANSING: 'cleansing',
} as const;
export type TreatmentActivity = (typeof TreatmentActivity)[keyof typeof TreatmentActivity];
