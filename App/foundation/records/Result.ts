import { ResultStatus } from '#/foundation/codes/ResultStatus';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import type { Goal } from './Goal';
import type { PatientRecordItem } from './PatientRecordItem';

/** An evaluation of a goal. A new one lacks the fields that the server adds. */
export interface Result extends Partial<PatientRecordItem> {
  patientResourceId: string;
  goalResourceId: string;
  date?: string;
  status: ResultStatus;
}

export const resultCreateRequest = (patientResourceId: string, goals: Goal[] = []): Result => ({
  patientResourceId,
  // When there are several goals, the nurse chooses.
  goalResourceId: (goals.length === 1 && goals[0]?.resourceId) || '',
  date: DateFormatter.formatToInternationalDate(),
  status: ResultStatus.PARTIALLY_SUCCESSFUL,
});
