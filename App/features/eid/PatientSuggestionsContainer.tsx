import { View } from 'react-native';

import type { ScreenProps } from '#/core/navigation/routes';
import { useAppSelector } from '#/core/store/hooks';
import { selectEidData } from '#/data/eid/eidSelectors';
import { SsinUtil } from '#/foundation/util/SsinUtil';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { useStyles } from '#/ui/styles/useStyles';
import { EmptyNotFoundContent } from '#/features/patient/EmptyNotFoundContent';
import { PatientSuggestions } from './PatientSuggestions';
import { useContinueWithCard } from './useContinueWithCard';

/** No patient has the card's national number, but some are similar to its holder: the nurse chooses the right one. */
export const PatientSuggestionsContainer = ({ navigation, route }: ScreenProps<'PatientSuggestions'>) => {
  const { container } = useStyles();
  const eidData = useAppSelector(selectEidData);
  const continueWithCard = useContinueWithCard();

  if (!eidData) {
    return (
      <View style={container.container}>
        <LogoHeader canGoBack showEidConnection />
        <EmptyNotFoundContent
          showHeader={false}
          messageKey="searchPatientScreen.noData"
          onBackButtonToggle={() => navigation.goBack()}
        />
      </View>
    );
  }

  return (
    <View style={container.container}>
      <LogoHeader canGoBack showEidConnection />
      <PatientSuggestions
        birthDateOnCard={SsinUtil.getBirthdateFromSsin(eidData.ssin)}
        suggestedPatients={route.params.patients}
        onPressPatient={patient => continueWithCard(eidData, patient)}
        onPressNew={() => continueWithCard(eidData)}
      />
    </View>
  );
};
