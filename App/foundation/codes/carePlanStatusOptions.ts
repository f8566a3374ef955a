import type { TranslationKey } from '#/localisation/i18n';
import { ClinicalStatus } from './ClinicalStatus';
import { LifeCycleStatus } from './LifeCycleStatus';
import { ResultStatus } from './ResultStatus';
import { VerificationStatus } from './VerificationStatus';

interface StatusOption<Status extends string> {
  label: TranslationKey;
  value: Status;
}

export const verificationStatusTypes: StatusOption<VerificationStatus>[] = [
  { value: VerificationStatus.CONFIRMED, label: 'carePlanScreen.verificationStatus.confirmed' },
  { value: VerificationStatus.PROVISIONAL, label: 'carePlanScreen.verificationStatus.provisional' },
  { value: VerificationStatus.DIFFERENTIAL, label: 'carePlanScreen.verificationStatus.differential' },
];

export const clinicalStates: StatusOption<ClinicalStatus>[] = [
  { value: ClinicalStatus.ACTIVE, label: 'carePlanScreen.clinicalStatus.active' },
  { value: ClinicalStatus.INACTIVE, label: 'carePlanScreen.clinicalStatus.inactive' },
  { value: ClinicalStatus.REMISSION, label: 'carePlanScreen.clinicalStatus.remission' },
  { value: ClinicalStatus.RESOLVED, label: 'carePlanScreen.clinicalStatus.resolved' },
];

export const resultStates: StatusOption<ResultStatus>[] = [
  { value: ResultStatus.SUCCESSFUL, label: 'carePlanScreen.resultStatus.successful' },
  { value: ResultStatus.PARTIALLY_SUCCESSFUL, label: 'carePlanScreen.resultStatus.partially_successful' },
  { value: ResultStatus.UNSUCCESSFUL, label: 'carePlanScreen.resultStatus.unsuccessful' },
  { value: ResultStatus.NOT_APPLICABLE, label: 'carePlanScreen.resultStatus.not_applicable' },
];

export const goalStatuses: StatusOption<LifeCycleStatus>[] = [
  { value: LifeCycleStatus.ACTIVE, label: 'carePlanScreen.lifeCycleStatus.active' },
  { value: LifeCycleStatus.ON_HOLD, label: 'carePlanScreen.lifeCycleStatus.on_hold' },
  { value: LifeCycleStatus.COMPLETED, label: 'carePlanScreen.lifeCycleStatus.completed' },
];
