/*
 * Builds the nursing problem that a care plan starts with: active, confirmed, in the problem list
 * and not treated in cooperation.
 */
import { ClinicalStatus } from '#/foundation/codes/ClinicalStatus';
import { VerificationStatus } from '#/foundation/codes/VerificationStatus';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { defaultCodeableConcept } from './CodeableConcept';
import type { Condition } from './Condition';

/** A nursing problem of a care plan. */
export interface NurseCondition extends Condition {
  /** Etiology. */
  dueToText?: string;
  /** Symptoms. */
  evidenceText?: string;
}

/**
 * `dueToText` and `evidenceText` stay unset and the identification is only a default concept, so
 * the caller still has to fill in the actual problem. Without a visit, `visitResourceId` is
 * undefined.
 */
export const createNurseConditionRequest = (
  patientResourceId: string,
  carePlanResourceId: string,
  visitResourceId?: string,
): NurseCondition => ({
  carePlanResourceId,
  category: [{ code: 'problem-list-item' }],
  clinicalStatus: ClinicalStatus.ACTIVE,
  identification: defaultCodeableConcept(),
  onsetDate: DateFormatter.formatToInternationalDate(),
  patientResourceId,
  treatedInCooperation: false,
  verificationStatus: VerificationStatus.CONFIRMED,
  visitResourceId,
});
