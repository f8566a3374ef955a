import { useState, type ReactNode } from 'react';
import { View } from 'react-native';

import { useKnownPatient } from '#/data/patient/useKnownPatient';
import type { Patient } from '#/foundation/records/Patient';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { Spinner } from '#/ui/components/Spinner';
import { useStyles } from '#/ui/styles/useStyles';
import { EmptyNotFoundContent } from '#/features/patient/EmptyNotFoundContent';

interface Props {
  patientResourceId: string;
  onBack: () => void;
  children: (patient: Patient) => ReactNode;
}

/** For the form of an existing patient: fetches her when she isn't stored, and never takes her for a new one. */
export const KnownPatient = ({ patientResourceId, onBack, children }: Props) => {
  const { container } = useStyles();
  const { patient: stored, isFetching } = useKnownPatient(patientResourceId);
  const [patient, setPatient] = useState(stored);
  // The daily clean-up may drop her from this device while the nurse is typing.
  if (stored && stored !== patient) {
    setPatient(stored);
  }

  if (patient) {
    return children(patient);
  }
  return isFetching ? (
    <View style={container.container}>
      <LogoHeader canGoBack onBack={onBack} />
      <Spinner />
    </View>
  ) : (
    <EmptyNotFoundContent messageKey="patientDetailScreen.patientNotFound" onBackButtonToggle={onBack} />
  );
};
