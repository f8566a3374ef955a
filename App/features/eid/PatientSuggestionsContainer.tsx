import { View } from 'react-native';

import type { ScreenProps } from '#/core/navigation/routes';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { processEidDataForPatient } from '#/data/eid/eidAsyncThunks';
import { selectEidData } from '#/data/eid/eidSelectors';
import type { Patient } from '#/foundation/records/Patient';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { useStyles } from '#/ui/styles/useStyles';
import { EmptyNotFoundContent } from '#/features/patient/EmptyNotFoundContent';
import { PatientSuggestions } from './PatientSuggestions';

/** Nobody has the card's national number, but some resemble its holder: the nurse says whose it is. */
export const PatientSuggestionsContainer = ({ navigation, route }: ScreenProps<'PatientSuggestions'>) => {
  const dispatch = useAppDispatch();
  const { container } = useStyles();
  const eidData = useAppSelector(selectEidData);
  const goBack = () => navigation.goBack();

  if (!eidData) {
    return (
      <View style={container.container}>
        <LogoHeader canGoBack showEidConnection />
        <EmptyNotFoundContent showHeader={false} messageKey="searchPatientScreen.noData" onBackButtonToggle={goBack} />
      </View>
    );
  }

  const proceed = (patient?: Patient) => {
    // A second tap would make a second patient, or read the picture for another one.
    if (navigation.isFocused()) {
      void dispatch(processEidDataForPatient({ eidData, patient }));
      goBack();
    }
  };
  return (
    <View style={container.container}>
      <LogoHeader canGoBack showEidConnection />
      <PatientSuggestions
        suggestedPatients={route.params.patients}
        onPressPatient={proceed}
        onPressNew={() => proceed()}
      />
    </View>
  );
};
