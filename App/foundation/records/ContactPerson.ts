import type { SyncResourceType } from '#/foundation/codes/SyncResourceType';

interface Person {
  /** Absent until the server knows the person. */
  resourceId?: string;
  /** Identifies a person who has no `resourceId` yet. Never sent. */
  localId?: string;
  version: number;
  firstName: string;
  lastName: string;
  telephone?: string;
  cellphone?: string;
  patientResourceId: string;
}

export interface RelatedPerson extends Person {
  resourceType: typeof SyncResourceType.RELATEDPERSON;
  type: 'family' | 'other';
  relationship: string;
}

export interface CareTeamMember extends Person {
  resourceType: typeof SyncResourceType.CARETEAMMEMBER;
  type: 'caregiver';
  nihii?: string;
  speciality: string;
  practiceType: 'PRIVATE';
}

export type ContactPerson = RelatedPerson | CareTeamMember;
