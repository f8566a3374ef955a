import type { FrequencyType } from '#/foundation/codes/FrequencyType';
import type { InterventionRequestStatus } from '#/foundation/codes/InterventionRequestStatus';
import type { PeriodUnit } from '#/foundation/codes/PeriodUnit';
import type { Activity } from './Activity';
import type { InterventionConcept } from './InterventionConcept';
import type { MedicationRequest } from './MedicationRequest';
import type { PractitionerRole } from './PractitionerRole';

/** Prescribed care that is repeated over a period. */
export interface InterventionRequest {
  resourceId: string;
  version: number;
  patientResourceId: string;
  code: InterventionConcept;
  status: InterventionRequestStatus;
  startDate?: string;
  /** Missing when open-ended. */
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
  /** Default: "MINUTE". */
  durationUnit?: string;
  /** Only on proposed requests. */
  frequencyType?: FrequencyType;
}
