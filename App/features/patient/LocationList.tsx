import { useTranslation } from 'react-i18next';
import { FlatList } from 'react-native';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { useSafeArea } from '#/ui/components/useSafeArea';
import { useStyles } from '#/ui/styles/useStyles';
import { AddressInfoLine } from './AddressInfoLine';

interface Props {
  patientLocations: ExecutedLocation[];
  /** Makes the list a choice; without it, each line shows the way. */
  onSelectLocation?: (location: ExecutedLocation) => void;
  selectedLocationId?: string;
  loading?: boolean;
}

/** Where a patient can be cared for. */
export const LocationList = ({ patientLocations, onSelectLocation, selectedLocationId, loading = false }: Props) => {
  const { t } = useTranslation();
  const { bottom } = useSafeArea();
  return (
    <FlatList
      data={loading ? [] : patientLocations}
      keyExtractor={({ type, resourceId }, index) => `${type}-${resourceId ?? index}`}
      extraData={selectedLocationId}
      contentContainerStyle={[useStyles().container.listContent, { paddingBottom: bottom }]}
      ListEmptyComponent={<ListEmptyComponent loading={loading} label={t('visitTabScreen.emptyCareAddresses')} />}
      renderItem={({ item, index }) => (
        <AddressInfoLine
          location={item}
          onPress={onSelectLocation}
          selectedLocationId={selectedLocationId}
          testID={String(index)}
        />
      )}
    />
  );
};
