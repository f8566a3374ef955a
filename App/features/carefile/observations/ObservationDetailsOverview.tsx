import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import type { Observation } from '#/foundation/records/Observation';
import { IconType } from '#/foundation/theme/IconType';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { ListEnd } from '#/ui/components/ListEnd';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { RecyclingList } from '#/ui/components/RecyclingList';
import { Spinner } from '#/ui/components/Spinner';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import type { HistoryReading } from './createHistoryReader';
import { getHistoryRows } from './observationHistory';
import { ObservationOverviewItem } from './ObservationOverviewItem';

const { LIST, LOADING_NEXT } = TestIds.vitalParameterDetailOverviewTab;

interface Props extends Pick<HistoryReading, 'loading' | 'hasFailed' | 'isAnswered'> {
  /** Newest first. */
  history: readonly Observation[];
  /** Absent when the nurse may not change anything. */
  onPress?: (observation: Observation | Observation[]) => void;
  refreshing: boolean;
  onRefresh: () => void;
  onEndReached: () => void;
}

/** All values of one parameter, with who measured them. */
export const ObservationDetailsOverview = ({
  history,
  loading,
  hasFailed,
  isAnswered,
  onPress,
  refreshing,
  onRefresh,
  onEndReached,
}: Props) => {
  const { t } = useTranslation();
  const { flexContainer } = useStyles();
  const rows = useMemo(() => getHistoryRows(history), [history]);

  const renderEnd = () => {
    if (loading) {
      return (
        <ListEnd>
          <Spinner testID={LOADING_NEXT} />
        </ListEnd>
      );
    }
    return hasFailed ? <ListEnd label={t('loadFailed')} /> : null;
  };

  if (rows.length === 0) {
    return hasFailed && !isAnswered && !loading ? (
      <LoadFailed message={getErrorMessage(ErrorMessageKey.GET_VITAL_PARAMETER_DETAIL)} onRetry={onRefresh} />
    ) : (
      <ListEmptyComponent
        icon={IconType.STATISTICS}
        loading={loading || !isAnswered}
        label={t('vitalParametersOverviewScreen.emptyList')}
      />
    );
  }
  return (
    <View testID={LIST} style={flexContainer}>
      <RecyclingList
        data={rows}
        renderItem={({ item, index }) => (
          <ObservationOverviewItem
            testID={`${TestIds.vitalParameterItem.CONTAINER}${index}`}
            observation={item}
            showOwner
            onPress={onPress && (() => onPress(item))}
          />
        )}
        ListFooterComponent={renderEnd()}
        refreshing={refreshing}
        onRefresh={onRefresh}
        // A page that failed is asked for again when the nurse refreshes, not at each touch.
        onEndReached={hasFailed ? undefined : onEndReached}
        onEndReachedThreshold={0.9}
      />
    </View>
  );
};
