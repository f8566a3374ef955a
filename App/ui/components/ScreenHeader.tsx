import { LogoHeader } from './LogoHeader';
import { MinimizedPatientHeader } from './MinimizedPatientHeader';

interface Props {
  patientResourceId?: string;
  onBack: () => void;
  /** With a patient, the arrow asks before changes are dropped. */
  hasChanges?: boolean;
  /** Without a patient; her header always has the card reader's icon. */
  showEidConnection?: boolean;
}

/** The header of a screen that serves with and without a patient. */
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
