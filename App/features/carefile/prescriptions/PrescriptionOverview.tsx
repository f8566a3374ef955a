import { useTranslation } from 'react-i18next';

import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { useColors } from '#/foundation/theme/useColors';
import { RecyclingList } from '#/ui/components/RecyclingList';
import { SectionHeader } from '#/ui/components/SectionHeader';
import { useStyles } from '#/ui/styles/useStyles';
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
  const { container } = useStyles();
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
      contentContainerStyle={[container.column, container.aboveFab]}
      refreshing={loading}
      onRefresh={handleRefresh}
      renderItem={({ item }) =>
        item.type === 'HEADER' ? (
          <SectionHeader label={item.title} />
        ) : (
          renderPrescription(item.request, item.type, colors)
        )
      }
    />
  );
};
