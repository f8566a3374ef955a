/*
 * Gets a patient's locations from a hook and shows one of four states: an empty text, the rows, a
 * failure with a retry, or a spinner. The data is checked before the status, so the order of the
 * returns matters.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { useExecutedLocations } from '#/features/visit/careAddress/useExecutedLocations';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { Spinner } from '#/ui/components/Spinner';
import { EmptySection } from './EmptySection';
import { LocationLines } from './LocationList';

/** The locations where the patient can be cared for, as rows without a scroll view of their own. */
export const PatientLocations = ({ patientResourceId }: { patientResourceId: string }) => {
  const { t } = useTranslation();
  const { executedLocations, status, reload } = useExecutedLocations(patientResourceId);
  // While nothing is loaded the optional chain gives undefined, not 0, so loading isn't mistaken
  // for an empty list.
  if (executedLocations?.length === 0) {
    return <EmptySection text="visitTabScreen.emptyCareAddresses" />;
  }
  // Locations that are present are shown even if the status is 'failed'.
  if (executedLocations) {
    return <LocationLines patientLocations={executedLocations} />;
  }
  // Any status other than 'failed' counts as still loading.
  return status === 'failed' ? (
    <LoadFailed message={t('errorMessages.locationsApi.getLocationsForPatient.message')} onRetry={reload} />
  ) : (
    <Spinner style={styles.spinner} />
  );
};

const styles = StyleSheet.create({ spinner: { padding: LayoutConstants.SPACING.L } });
