import { useTranslation } from 'react-i18next';
import { ScrollView } from 'react-native';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import { IconType } from '#/foundation/theme/IconType';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { useStyles } from '#/ui/styles/useStyles';
import { AddressInfoLine } from './AddressInfoLine';

interface LinesProps {
  patientLocations: ExecutedLocation[];
  /** Selects a location. Without it, a press opens the route in a map app. */
  onSelectLocation?: (location: ExecutedLocation) => void;
  selectedLocationId?: string;
}

/** The locations where a patient can be cared for, as rows without a scroll view of their own. */
export const LocationLines = ({ patientLocations, onSelectLocation, selectedLocationId }: LinesProps) =>
  patientLocations.map((location, index) => (
    <AddressInfoLine
      key={`${location.type}-${location.resourceId ?? index}`}
      location={location}
      onPress={onSelectLocation}
      selectedLocationId={selectedLocationId}
      testID={String(index)}
    />
  ));

interface Props extends LinesProps {
  loading?: boolean;
}

/** Like `LocationLines`, as a page that scrolls. */
export const LocationList = ({ loading = false, ...lines }: Props) => {
  const { t } = useTranslation();
  const { container } = useStyles();
  return loading || lines.patientLocations.length === 0 ? (
    <ListEmptyComponent icon={IconType.LOCATION} loading={loading} label={t('visitTabScreen.emptyCareAddresses')} />
  ) : (
    <ScrollView contentContainerStyle={container.column}>
      <LocationLines {...lines} />
    </ScrollView>
  );
};
