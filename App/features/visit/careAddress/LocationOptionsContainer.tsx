/*
 * Lets the nurse choose where care is given, from the locations loaded for the patient. The choice
 * travels back through a callback in the route params, after this screen has agreed to close. A
 * failed load offers a retry only when there is no list to fall back on.
 */
import { useTranslation } from 'react-i18next';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import type { Screens } from '#/core/navigation/Screens';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { PatientPage } from '#/ui/components/PatientPage';
import { useLeave } from '#/ui/components/useLeave';
import { LocationList } from '#/features/patient/LocationList';
import { useExecutedLocations } from './useExecutedLocations';

type Props = ScreenProps<typeof Screens.LOCATION_OPTIONS>;

/** Passes the chosen care address to the screen that opened it, and doesn't save it. */
export const LocationOptionsContainer = ({ route }: Props) => {
  const { t } = useTranslation();
  const leave = useLeave();
  const { patientId, selectedLocationId, onSelectLocation } = route.params;
  // The list is undefined until there is something to show, which is different from an empty list:
  // undefined shows as loading, [] as no locations.
  const { executedLocations, status, reload } = useExecutedLocations(patientId);

  const handleSelect = (location: ExecutedLocation) => {
    // Without this check, a second tap would close the visit as well.
    if (leave()) {
      MatomoTracker.trackEvent(AnalyticsCategories.LOCATIONS, AnalyticsActions.CHANGE_CARE_ADDRESS);
      // Called only when leave reports success, so one visit to this screen passes on at most the
      // tap that closed it.
      onSelectLocation(location);
    }
  };

  // Loading follows from the missing list, not from the status, so a list that is already there
  // stays usable during a reload or after a failed one.
  return (
    <PatientPage patientResourceId={patientId} title={t('locationOptionsScreen.title')}>
      {status === 'failed' && !executedLocations ? (
        <LoadFailed message={t('errorMessages.locationsApi.getLocationsForPatient.message')} onRetry={reload} />
      ) : (
        <LocationList
          patientLocations={executedLocations ?? []}
          selectedLocationId={selectedLocationId}
          onSelectLocation={handleSelect}
          loading={!executedLocations}
        />
      )}
    </PatientPage>
  );
};
