import { useTranslation } from 'react-i18next';

import type { Observation } from '#/foundation/records/Observation';
import type { IconType } from '#/foundation/theme/IconType';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { ListEnd } from '#/ui/components/ListEnd';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { RecyclingList, type RenderItemInfo } from '#/ui/components/RecyclingList';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { Spinner } from '#/ui/components/Spinner';
import { TestIds } from '#/ui/testIds/TestIds';
import { ObservationOverviewItem } from './ObservationOverviewItem';
import type { useObservationDetail } from './useObservationDetail';

export interface HistoryRow {
  testID: string;
  /** An array is shown as one value. */
  observation: Observation | Observation[];
  /** Absent when the nurse may not change it. */
  onPress?: (observation: Observation | Observation[]) => void;
}

interface Props {
  rows: readonly HistoryRow[];
  history: ReturnType<typeof useObservationDetail>;
  emptyIcon: IconType;
  emptyText: string;
  failedText?: string;
  testID?: string;
}

// Outside the component, so that the function stays the same and existing rows don't render again.
const renderRow = ({ item }: RenderItemInfo<HistoryRow>) => (
  <ObservationOverviewItem {...item} showOwner shortDescription />
);

/** A patient's observations and who recorded them, newest first. Scrolling down loads older pages. */
export const HistoryList = ({ rows, history, emptyIcon, emptyText, failedText, testID }: Props) => {
  const { t } = useTranslation();
  const { loading, isAnswered, hasFailed, isRefreshing, refresh, fetchDetail } = history;

  const canPerformOnline = useCanPerformOnline();
  const isOutdated = hasFailed && !isAnswered && !loading;
  if (rows.length === 0) {
    return isOutdated ? (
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
    return hasFailed && isAnswered ? <ListEnd label={t('loadFailed')} /> : null;
  };
  return (
    <>
      <RecyclingList
        testID={testID}
        // Lets the keyboard scroll the list even if no row can be pressed.
        tabIndex={0}
        data={rows}
        renderItem={renderRow}
        ListFooterComponent={renderEnd()}
        refreshing={isRefreshing}
        onRefresh={refresh}
        // After a failure only a refresh tries again, not every scroll. The list reports its end only once until rows are
        // added: while a page is loading, that would be lost.
        onEndReached={hasFailed || loading ? undefined : () => void fetchDetail()}
        onEndReachedThreshold={0.9}
      />
      {isOutdated && canPerformOnline && <LoadFailed inline message={t('reloadFailed')} onRetry={refresh} />}
    </>
  );
};
