/*
 * Looks up the URL of a patient's medication scheme for the chosen source and opens the document
 * behind it. A press clears the old error and runs open through doWhenOnline; open then either
 * hands the URL to the document opener or stores an error text. State holds what the form shows,
 * while a ref remembers which types are being opened. For the vault, an unmet precondition shows a
 * warning and disables the download.
 */
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { describeFailure } from '#/core/http/transportErrors';
import type { ScreenProps } from '#/core/navigation/routes';
import { MedicationSchemeService } from '#/data/medicationScheme/MedicationSchemeService';
import { usePatient } from '#/data/patient/usePatient';
import { MedicationSchemeType } from '#/foundation/codes/MedicationSchemeType';
import { getFailureMessage } from '#/foundation/feedback/getErrorMessage';
import { Message } from '#/ui/components/Message';
import { PatientPage } from '#/ui/components/PatientPage';
import { useConnection } from '#/ui/components/useConnection';
import { useOpenDocument } from '#/ui/documents/useOpenDocument';
import { MedicationScheme } from './MedicationScheme';
import { useVaultTherapeuticLinkPreConditions } from './useVaultTherapeuticLinkPreConditions';

/** Opens the patient's medication scheme as a PDF. */
export const MedicationSchemeContainer = ({ route }: ScreenProps<'MedicationScheme'>) => {
  const { patientResourceId } = route.params;
  const { t } = useTranslation();
  const { doWhenOnline } = useConnection();
  const { openDocumentFromUrl } = useOpenDocument();
  const patient = usePatient(patientResourceId);
  const warning = useVaultTherapeuticLinkPreConditions(patientResourceId);
  const [type, setType] = useState<MedicationSchemeType>(MedicationSchemeType.VAULT);
  const [isLoading, setIsLoading] = useState(false);
  // Stored with its type, so that the error of one source is hidden while another is selected.
  const [error, setError] = useState<{ type: MedicationSchemeType; text: string }>();
  // A ref, so that a press reads the current set and changing it causes no render. Types are
  // tracked one by one: while one document opens, another source can be downloaded.
  const downloading = useRef(new Set<MedicationSchemeType>());
  // Stands after the hooks, which must run in the same order on each render.
  if (!patient) {
    return null;
  }

  const open = async () => {
    setIsLoading(true);
    try {
      const url = await MedicationSchemeService.findDocumentUrl(patientResourceId, type);
      if (url) {
        const source = type.toLowerCase();
        const fileName = `${patient.lastName}_${patient.firstName}_medication_scheme_${source}.pdf`;
        downloading.current.add(type);
        // Not awaited: the loading state ends once the URL is known, but the type stays in the set
        // until opening has finished or failed.
        void openDocumentFromUrl(url, fileName).finally(() => downloading.current.delete(type));
      } else {
        setError({ type, text: t('patientFile.careFile.medicationScheme.emptyScheme') });
      }
    } catch (failure) {
      console.error('[MedicationSchemeContainer] Error retrieving medicationScheme', describeFailure(failure));
      setError({ type, text: typeof failure === 'string' ? failure : getFailureMessage(failure) });
    }
    setIsLoading(false);
  };
  const handleDownload = () => {
    // A second press would open the same scheme twice.
    if (!downloading.current.has(type)) {
      setError(undefined);
      doWhenOnline(() => void open());
    }
  };

  // False for another source, and undefined or empty when nothing is known to be missing. Each of
  // these hides the warning and leaves the button enabled.
  const vaultWarning = type === MedicationSchemeType.VAULT && warning;
  return (
    <PatientPage patientResourceId={patientResourceId} title={t('patientFile.careFile.medicationScheme.title')}>
      {vaultWarning && <Message type="warning" text={vaultWarning} />}
      <MedicationScheme
        type={type}
        loading={isLoading}
        disableDownload={Boolean(vaultWarning)}
        error={error?.type === type ? error.text : undefined}
        onDownload={handleDownload}
        onTypeChanged={setType}
      />
    </PatientPage>
  );
};
