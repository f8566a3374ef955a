import { useTranslation } from 'react-i18next';

import type { Observation } from '#/foundation/records/Observation';
import type { IconType } from '#/foundation/theme/IconType';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { ListEnd } from '#/ui/components/ListEnd';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { RecyclingList, type RowToDraw } from '#/ui/components/RecyclingList';
import { Spinner } from '#/ui/components/Spinner';
import { TestIds } from '#/ui/testIds/TestIds';
import { ObservationOverviewItem } from './ObservationOverviewItem';
import type { useObservationDetail } from './useObservationDetail';

export interface HistoryRow {
  testID: string;
  /** A list is shown as one value. */
  observation: Observation | Observation[];
  /** Absent when the nurse may not change it. */
  onPress?: (observation: Observation | Observation[]) => void;
}

interface Props {
  rows: readonly HistoryRow[];
  /** Where the rows come from. */
  history: ReturnType<typeof useObservationDetail>;
  emptyIcon: IconType;
  emptyText: string;
  failedText?: string;
  testID?: string;
}

// The same at each page: rows that stay aren't drawn again.
const renderRow = ({ item }: RowToDraw<HistoryRow>) => <ObservationOverviewItem {...item} showOwner shortDescription />;

/** What was measured with a patient and by whom, newest first; older pages come when the nurse nears the end. */
export const HistoryList = ({ rows, history, emptyIcon, emptyText, failedText, testID }: Props) => {
  const { t } = useTranslation();
  const { loading, isAnswered, hasFailed, isRefreshing, refresh, fetchDetail } = history;

  if (rows.length === 0) {
    return hasFailed && !isAnswered && !loading ? (
      <LoadFailed message={failedText} onRetry={refresh} />
    ) : (
      <ListEmptyComponent icon={emptyIcon} loading={loading || !isAnswered} label={emptyText} />
    );
  }
  const renderEnd = () => {
    if (loading && !isRefreshing) {
      return (
        <ListEnd>
          <Spinner testID={TestIds.vitalParameterDetailOverviewTab.LOADING_NEXT} />
        </ListEnd>
      );
    }
    return hasFailed ? <ListEnd label={t('loadFailed')} /> : null;
  };
  return (
    <RecyclingList
      testID={testID}
      // Rows that can't be pressed are still read: the keyboard has to scroll them.
      tabIndex={0}
      data={rows}
      renderItem={renderRow}
      ListFooterComponent={renderEnd()}
      refreshing={isRefreshing}
      onRefresh={refresh}
      // A page that failed is asked for again when the nurse refreshes, not at each touch.
      onEndReached={hasFailed ? undefined : () => void fetchDetail()}
      onEndReachedThreshold={0.9}
    />
  );
};
