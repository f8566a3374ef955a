import type { FrequencyType } from '#/foundation/codes/FrequencyType';
import type { InterventionRequestStatus } from '#/foundation/codes/InterventionRequestStatus';
import type { PeriodUnit } from '#/foundation/codes/PeriodUnit';
import type { Activity } from './Activity';
import type { InterventionConcept } from './InterventionConcept';
import type { MedicationRequest } from './MedicationRequest';
import type { PractitionerRole } from './PractitionerRole';

/** A request, backed by a prescription, that a patient receive an intervention repeatedly over a period. */
export interface InterventionRequest {
  resourceId: string;
  version: number;
  patientResourceId: string;
  code: InterventionConcept;
  status: InterventionRequestStatus;
  startDate?: string;
  /** Absent when open-ended. */
  endDate?: string;
  /** Repeat every `period` units, `count` times per unit, and end after `quantity` times. */
  period?: number;
  periodUnit?: PeriodUnit;
  count?: number;
  quantity?: number;
  activities?: Activity[];
  medicationRequests?: MedicationRequest[];
  prescription?: { resourceId: string; prescriber?: PractitionerRole };
  duration?: number;
  /** "MINUTE" when absent. */
  durationUnit?: string;
  /** On proposed requests only. */
  frequencyType?: FrequencyType;
}
