/** The records that the daily sync keeps on the device. */
export const SyncResourceType = {
  PATIENT: 'PATIENT',
  VISIT: 'VISIT',
  RELATEDPERSON: 'RELATEDPERSON',
  CARETEAMMEMBER: 'CARETEAMMEMBER',
  OBSERVATION: 'OBSERVATION',
  INTERVENTIONREQUEST: 'INTERVENTIONREQUEST',
  RESIDENCE: 'RESIDENCE',
} as const;
export type SyncResourceType = (typeof SyncResourceType)[keyof typeof SyncResourceType];
