import { LogoHeader } from './LogoHeader';
import { MinimizedPatientHeader } from './MinimizedPatientHeader';

interface Props {
  patientResourceId?: string;
  onBack: () => void;
  /** With a patient, the back arrow asks before it discards changes. */
  hasChanges?: boolean;
  /** Only needed without a patient: the patient header always shows the card reader's icon. */
  showEidConnection?: boolean;
}

/** For screens that can be opened with or without a patient. */
export const ScreenHeader = ({ patientResourceId, onBack, hasChanges, showEidConnection }: Props) =>
  patientResourceId ? (
    <MinimizedPatientHeader
      patientResourceId={patientResourceId}
      onLeftIconToggle={onBack}
      shouldTriggerDiscardChangesAlert={hasChanges}
    />
  ) : (
    <LogoHeader canGoBack onBack={onBack} showEidConnection={showEidConnection} />
  );
