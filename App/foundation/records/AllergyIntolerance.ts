import type { CodeableConcept } from './CodeableConcept';
import type { PractitionerRole } from './PractitionerRole';

/** Read-only in the app. */
export interface AllergyIntolerance {
  resourceId?: string;
  patientResourceId: string;
  code?: CodeableConcept;
  /** Codes such as "food", in lower or upper case. */
  categories?: string[];
  /** Who recorded it. */
  asserter?: PractitionerRole;
  reactionManifestation?: CodeableConcept;
  note?: string;
}
