import { useContext, useEffect, useState } from 'react';
import { View } from 'react-native';
import type { ScreenProps } from '#/core/navigation/routes';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { refreshPatientById } from '#/data/patient/patientAsyncThunks';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { PatientContext } from '#/features/context/PatientContext';
import { DetailTabView } from '#/features/patient/DetailTabView';
import { EmptyNotFoundContent } from '#/features/patient/EmptyNotFoundContent';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { MinimizedPatientHeader } from '#/ui/components/MinimizedPatientHeader';
import { Spinner } from '#/ui/components/Spinner';
import { useStyles } from '#/ui/styles/useStyles';

/** The stored patient; one who isn't stored is fetched first. */
function useKnownPatient(patientId: string) {
  const dispatch = useAppDispatch();
  const isKnown = useAppSelector(state => selectPatientById(state, patientId)) !== undefined;
  const [missingId, setMissingId] = useState<string>();
  useEffect(() => {
    if (!isKnown) {
      void dispatch(refreshPatientById(patientId)).then(() => setMissingId(patientId));
    }
  }, [dispatch, isKnown, patientId]);
  return { isKnown, isFetching: !isKnown && missingId !== patientId };
}

/** A patient's record, without a visit. */
export const PatientDetailContainer = ({ navigation, route }: ScreenProps<'PatientDetail'>) => {
  const { patientId } = route.params;
  const { container } = useStyles();
  const { setSelectedPatient } = useContext(PatientContext);
  const { isKnown, isFetching } = useKnownPatient(patientId);
  const goBack = () => navigation.goBack();

  useEffect(() => {
    setSelectedPatient(patientId);
    return () => setSelectedPatient(undefined);
  }, [patientId, setSelectedPatient]);

  if (isKnown) {
    return (
      <View style={container.container}>
        <MinimizedPatientHeader patientResourceId={patientId} onLeftIconToggle={goBack} />
        <DetailTabView key={patientId} patientResourceId={patientId} />
      </View>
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
