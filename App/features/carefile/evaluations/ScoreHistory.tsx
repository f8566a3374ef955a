/*
 * Draws a history of scores as a list that can be refreshed and loads further pages at its end.
 * The rows and the loading state come separately, because the rows may already be in the store
 * before the first answer arrives. Until there is an answer or a failure, a loading view replaces
 * the list. After that, failures show as a full view without rows, or as a label below the rows.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { Observation } from '#/foundation/records/Observation';
import { IconType } from '#/foundation/theme/IconType';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { ListEnd } from '#/ui/components/ListEnd';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { RecyclingList } from '#/ui/components/RecyclingList';
import { Spinner } from '#/ui/components/Spinner';
import { useConnection } from '#/ui/components/useConnection';
import { ObservationOverviewItem } from '#/features/carefile/observations/ObservationOverviewItem';
import type { useObservationDetail } from '#/features/carefile/observations/useObservationDetail';

export interface ScoreRow {
  /**
   * Only used to build the test id of the row; a missing code adds nothing to it.
   */
  code?: string;
  observation: Observation;
  onPress?: () => void;
}

export interface ScoreHistoryProps {
  rows: readonly ScoreRow[];
  /** Where the rows come from. */
  history: ReturnType<typeof useObservationDetail>;
  emptyText: string;
}

/** The scores of a patient with who gave them, newest first. */
export const ScoreHistory = ({ rows, history, emptyText }: ScoreHistoryProps) => {
  const { t } = useTranslation();
  const { container } = useStyles();
  const { doWhenOnline } = useConnection();
  // Tells a refresh by the user from the loading of a next page, so that the footer doesn't add a
  // second spinner during a refresh.
  const [isRefreshing, setIsRefreshing] = useState(false);
  const { loading, isAnswered, hasFailed, fetchDetail } = history;

  // Does nothing to the list while offline, as the flag is only set once the connection check lets
  // the work run.
  const refresh = () =>
    doWhenOnline(async () => {
      setIsRefreshing(true);
      await fetchDetail(true);
      setIsRefreshing(false);
    });

  // What an earlier visit left in the store may be part of the history only.
  const isFirstReading = !isAnswered && !hasFailed;
  // With no rows, a failure gives a retry view, but a running retry shows the loading view again.
  // The empty text needs an answer and no loading. If stored rows exist and the first reading
  // fails, the list is shown, with the failure in its footer.
  if (isFirstReading || rows.length === 0) {
    return hasFailed && !loading ? (
      <LoadFailed onRetry={refresh} />
    ) : (
      <ListEmptyComponent icon={IconType.TASK} loading={loading || !isAnswered} label={emptyText} />
    );
  }
  // A page being loaded goes before an earlier failure, so the failed label disappears while a new
  // attempt runs.
  const renderEnd = () => {
    if (loading && !isRefreshing) {
      return (
        <ListEnd>
          <Spinner />
        </ListEnd>
      );
    }
    return hasFailed ? <ListEnd label={t('loadFailed')} /> : null;
  };
  return (
    <RecyclingList
      data={rows}
      keyExtractor={({ observation }) => observation.resourceId}
      renderItem={({ item: { code, observation, onPress } }) => (
        <ObservationOverviewItem
          testID={`${TestIds.vitalParameterOverviewScreen.ITEM}${code ?? ''}`}
          observation={observation}
          showOwner
          onPress={onPress}
        />
      )}
      ListFooterComponent={renderEnd()}
      contentContainerStyle={container.listContent}
      refreshing={isRefreshing}
      onRefresh={refresh}
      // A page that failed is asked for again when the nurse refreshes, not at each touch.
      onEndReached={hasFailed ? undefined : () => void fetchDetail()}
    />
  );
};
