import { useNavigation } from '@react-navigation/native';
import { useContext, type Ref } from 'react';
import { usePatient } from '#/data/patient/usePatient';
import { usePatientPhoto } from '#/data/patient/usePatientPhoto';
import { VisitContext } from '#/features/context/VisitContext';
import { EmptyNotFoundContent } from './EmptyNotFoundContent';
import { PatientDetailView } from './PatientDetailView';
import type { ScrollableTab } from './ScrollableTab';

interface Props {
  patientId: string;
  ref?: Ref<ScrollableTab>;
}

export const PatientTabContainer = ({ patientId, ref }: Props) => {
  const navigation = useNavigation();
  const visited = useContext(VisitContext).visit?.patient;
  // Without a connection the visit may be all that is known of her.
  const patient = usePatient(patientId, false, visited?.resourceId === patientId ? visited : undefined);
  const { patientPhoto, loading } = usePatientPhoto(patientId);

  return patient ? (
    <PatientDetailView ref={ref} patient={patient} patientPhoto={patientPhoto} patientPhotoLoading={loading} />
  ) : (
    <EmptyNotFoundContent
      messageKey="patientDetailScreen.patientNotFound"
      showHeader={false}
      onBackButtonToggle={() => navigation.goBack()}
    />
  );
};
