/*
 * Shows a patient's active and proposed prescriptions in one recycling list, each group under its
 * own heading. Both arrays are flattened into a single array of rows. A row's `type` tells the
 * list which rows are alike, and tells `renderItem` whether to draw a heading or to pass the
 * request to `renderPrescription`. The data, the loading state and the refresh come in as props,
 * so nothing is fetched here.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { RecyclingList } from '#/ui/components/RecyclingList';
import { SectionHeader } from '#/ui/components/SectionHeader';
import { useFabPadding } from '#/ui/styles/useFabPadding';
import { renderPrescription } from './renderPrescription';

type PrescriptionRow =
  | { type: 'HEADER'; key: string; title: string }
  | { type: 'PRESCRIPTION_DATA' | 'PROPOSED_PRESCRIPTION_DATA'; key: string; request: InterventionRequest };

interface Props {
  prescriptions: InterventionRequest[];
  proposedPrescriptions: InterventionRequest[];
  loading: boolean;
  handleRefresh: () => void;
}

/**
 * An empty group gives no rows at all, so its heading goes too. Two requests give three rows: the
 * heading, then one for each request. The type is part of the key, so a request that is in both
 * groups still gets two different keys.
 */
const createRows = (
  type: 'PRESCRIPTION_DATA' | 'PROPOSED_PRESCRIPTION_DATA',
  title: string,
  requests: InterventionRequest[],
): PrescriptionRow[] =>
  requests.length === 0
    ? []
    : [
        { type: 'HEADER', key: title, title },
        ...requests.map(request => ({ type, key: `${type}_${request.resourceId}`, request })),
      ];

export const PrescriptionOverview = ({ prescriptions, proposedPrescriptions, loading, handleRefresh }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const fabPadding = useFabPadding();
  // Active rows come first. When there are none, the heading of the proposals has index 0 and goes
  // without the top padding of `nextHeader`.
  const rows = [
    ...createRows('PRESCRIPTION_DATA', t('prescriptionsScreen.activePrescriptions'), prescriptions),
    ...createRows('PROPOSED_PRESCRIPTION_DATA', t('prescriptionsScreen.proposedPrescriptions'), proposedPrescriptions),
  ];
  return (
    <RecyclingList
      data={rows}
      keyExtractor={({ key }) => key}
      tabIndex={0}
      getItemType={({ type }) => type}
      contentContainerStyle={fabPadding}
      refreshing={loading}
      onRefresh={handleRefresh}
      renderItem={({ item, index }) =>
        item.type === 'HEADER' ? (
          <View style={[styles.header, index > 0 && styles.nextHeader]}>
            <SectionHeader label={item.title} />
          </View>
        ) : (
          renderPrescription(item.request, item.type, colors)
        )
      }
    />
  );
};

// The cards add a margin of their own to these.
const styles = StyleSheet.create({
  header: { paddingBottom: LayoutConstants.SPACING.XS },
  nextHeader: { paddingTop: LayoutConstants.SPACING.XS },
});
