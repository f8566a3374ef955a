import type { ClinicalStatus } from '#/foundation/codes/ClinicalStatus';
import type { VerificationStatus } from '#/foundation/codes/VerificationStatus';
import type { CodeableConcept } from './CodeableConcept';
import type { CodingType } from './CodingType';
import type { PatientRecordItem } from './PatientRecordItem';

/** A health problem of a patient. A new one lacks the fields that the server adds. */
export interface Condition extends Partial<PatientRecordItem> {
  patientResourceId: string;
  /** The care plan of a nursing problem or a wound. */
  carePlanResourceId?: string;
  /** The visit during which it was recorded. */
  visitResourceId?: string;
  category?: CodingType[];
  identification?: CodeableConcept;
  clinicalStatus: ClinicalStatus;
  verificationStatus?: VerificationStatus;
  onsetDate?: string;
  abatementDate?: string;
  treatedInCooperation?: boolean;
  title?: string;
  deletable?: boolean;
}
