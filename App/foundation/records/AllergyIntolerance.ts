import type { CodeableConcept } from './CodeableConcept';
import type { PractitionerRole } from './PractitionerRole';

/** An allergy or intolerance as others recorded it: the app only reads them. */
export interface AllergyIntolerance {
  resourceId?: string;
  patientResourceId: string;
  code: CodeableConcept;
  /** Codes such as "food", in small or capital letters. */
  categories?: string[];
  /** Who recorded it. */
  asserter?: PractitionerRole;
  reactionManifestation?: CodeableConcept;
  note?: string;
}
