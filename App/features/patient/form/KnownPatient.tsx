/*
 * Gives a form its patient, so that the form itself needn't handle a missing one. Until she is
 * there, a spinner or a not-found page takes its place, both with a way back.
 */
import type { ReactNode } from 'react';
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
  /**
   * A function, so that the content is created only when there is a patient to pass to it.
   */
  children: (patient: Patient) => ReactNode;
}

/** Loads the patient of a form if she isn't in the store. */
export const KnownPatient = ({ patientResourceId, onBack, children }: Props) => {
  const { container } = useStyles();
  const { patient, isFetching } = useKnownPatient(patientResourceId);
  if (patient) {
    // Checked before `isFetching`: otherwise fetching again would replace an open form by the
    // spinner and lose its state.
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
