import { useTranslation } from 'react-i18next';
import { ScrollView } from 'react-native';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import { IconType } from '#/foundation/theme/IconType';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { useStyles } from '#/ui/styles/useStyles';
import { AddressInfoLine } from './AddressInfoLine';

interface LinesProps {
  patientLocations: ExecutedLocation[];
  /** Makes the lines a choice; without it, each shows the way. */
  onSelectLocation?: (location: ExecutedLocation) => void;
  selectedLocationId?: string;
}

/** Where a patient can be cared for, as rows of a page that scrolls by itself. */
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

/** The same as a page of its own. */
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
