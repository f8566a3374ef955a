/** Kinds of record that the server keeps up to date on the device; contact persons carry theirs. */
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
