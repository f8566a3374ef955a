import { LogoHeader } from './LogoHeader';
import { MinimizedPatientHeader } from './MinimizedPatientHeader';

interface Props {
  patientResourceId?: string;
  onBack: () => void;
  /** Only needed without a patient: the patient header always shows the card reader's icon. */
  showEidConnection?: boolean;
}

/** For screens that can be opened with or without a patient. */
export const ScreenHeader = ({ patientResourceId, onBack, showEidConnection }: Props) =>
  patientResourceId ? (
    <MinimizedPatientHeader patientResourceId={patientResourceId} onLeftIconToggle={onBack} />
  ) : (
    <LogoHeader canGoBack onBack={onBack} showEidConnection={showEidConnection} />
  );
