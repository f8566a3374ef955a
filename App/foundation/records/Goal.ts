import { LifeCycleStatus } from '#/foundation/codes/LifeCycleStatus';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { defaultCodeableConcept } from './CodeableConcept';
import type { CodeableConcept } from './CodeableConcept';
import type { PatientRecordItem } from './PatientRecordItem';
import type { Result } from './Result';

/** An objective of a care plan. A new one lacks the fields that the server adds. */
export interface Goal extends Partial<PatientRecordItem> {
  patientResourceId: string;
  carePlanResourceId?: string;
  /** The problem that the goal is about; blank for a goal of the whole plan. */
  nurseConditionResourceId?: string;
  identification?: CodeableConcept;
  lifeCycleStatus: LifeCycleStatus;
  startDate?: string;
  endDate?: string;
  /** A goal with results can't be deleted. */
  results?: Result[];
}

export const defaultGoal = (
  patientResourceId: string,
  carePlanResourceId: string,
  nurseConditionResourceId?: string,
): Goal => ({
  patientResourceId,
  carePlanResourceId,
  nurseConditionResourceId,
  lifeCycleStatus: LifeCycleStatus.ACTIVE,
  startDate: DateFormatter.formatToInternationalDate(),
  identification: defaultCodeableConcept(),
});
