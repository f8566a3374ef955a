import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import type { Screens } from '#/core/navigation/Screens';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import { Button } from '#/ui/components/Button';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { MinimizedPatientHeader } from '#/ui/components/MinimizedPatientHeader';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { ButtonBar } from '#/ui/forms/ButtonBar';
import { useStyles } from '#/ui/styles/useStyles';
import { LocationList } from '#/features/patient/LocationList';
import { useExecutedLocations } from './useExecutedLocations';

type Props = ScreenProps<typeof Screens.LOCATION_OPTIONS>;

/** The choice of a visit's care address; it goes to the screen that asked, not to the server. */
export const LocationOptionsContainer = ({ route, navigation }: Props) => {
  const { t } = useTranslation();
  const { patientId, selectedLocationId, onSelectLocation } = route.params;
  const { executedLocations, isLoaded, loading, reload } = useExecutedLocations(patientId);

  const handleSelect = (location: ExecutedLocation) => {
    MatomoTracker.trackEvent(AnalyticsCategories.LOCATIONS, AnalyticsActions.CHANGE_CARE_ADDRESS);
    onSelectLocation(location);
    navigation.goBack();
  };

  return (
    <View style={useStyles().container.container}>
      <MinimizedPatientHeader patientResourceId={patientId} onLeftIconToggle={navigation.goBack} />
      <TitleWithActions headerText={t('locationOptionsScreen.title')} />
      {isLoaded || loading ? (
        <LocationList
          patientLocations={executedLocations}
          selectedLocationId={selectedLocationId}
          onSelectLocation={handleSelect}
          loading={loading}
        />
      ) : (
        <>
          <ListEmptyComponent label={t('errorMessages.locationsApi.getLocationsForPatient.message')} />
          <ButtonBar>
            <Button title={t('refresh')} styleType="flexible" containerStyle={styles.refresh} onPress={reload} />
          </ButtonBar>
        </>
      )}
    </View>
  );
};

const styles = StyleSheet.create({ refresh: { flex: 1 } });
