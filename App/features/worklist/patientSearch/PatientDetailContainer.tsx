/*
 * Shows one patient's record by the id in the route, or what stands in for it. The id is also
 * passed to `useSelectedPatient`, and the outcome of `useKnownPatient` picks between the record, a
 * spinner and a not-found page.
 */
import { View } from 'react-native';
import type { ScreenProps } from '#/core/navigation/routes';
import { useKnownPatient } from '#/data/patient/useKnownPatient';
import { useSelectedPatient } from '#/features/context/PatientContext';
import { DetailTabView } from '#/features/patient/DetailTabView';
import { EmptyNotFoundContent } from '#/features/patient/EmptyNotFoundContent';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { PatientPage } from '#/ui/components/PatientPage';
import { Spinner } from '#/ui/components/Spinner';
import { useStyles } from '#/ui/styles/useStyles';

/** A patient's record, without a visit. */
export const PatientDetailContainer = ({ navigation, route }: ScreenProps<'PatientDetail'>) => {
  const { patientId } = route.params;
  const { container } = useStyles();
  const { patient, isFetching } = useKnownPatient(patientId);
  const goBack = () => navigation.goBack();

  // Must stay above the returns below: a hook has to run on every render, whichever page is shown.
  useSelectedPatient(patientId);

  // Tested before `isFetching`, so a patient already at hand stays on screen during a fetch. The
  // `key` gives the tabs a fresh state when the id changes.
  if (patient) {
    return (
      <PatientPage patientResourceId={patientId}>
        <DetailTabView key={patientId} patientResourceId={patientId} />
      </PatientPage>
    );
  }
  return isFetching ? (
    <View style={container.container}>
      <LogoHeader canGoBack onBack={goBack} />
      <Spinner />
    </View>
  ) : (
    <EmptyNotFoundContent messageKey="patientDetailScreen.patientNotFound" onBackButtonToggle={goBack} />
  );
};
