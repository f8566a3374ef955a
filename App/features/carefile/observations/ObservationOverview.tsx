/*
 * Chooses between the list of groups, a failure with a retry, and an empty state. Groups take
 * precedence over the load status, so known values stay visible while a refresh runs or after it
 * failed. The status matters only when there is nothing to list. Refresh and retry use the same
 * onRefresh in all three cases.
 */
import { useTranslation } from 'react-i18next';

import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { IconType } from '#/foundation/theme/IconType';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { RecyclingList } from '#/ui/components/RecyclingList';
import type { FocusedLoad } from '#/ui/components/useFocusedLoad';
import { TestIds } from '#/ui/testIds/TestIds';
import type { OverviewGroup } from './groupOverviewEntries';
import { ObservationOverviewItem } from './ObservationOverviewItem';

interface Props {
  groups: OverviewGroup[];
  /** Returns what a press on the row does; undefined when it can't be pressed. */
  getOnPress: (group: OverviewGroup) => (() => void) | undefined;
  /**
   * Read together with isLoading: "empty" is treated as a failure only when no request is running.
   * With "empty" and isLoading true, the empty state is shown as loading instead.
   */
  status: FocusedLoad<unknown>['status'];
  isLoading: boolean;
  onRefresh: () => void;
}

export const ObservationOverview = ({ groups, getOnPress, status, isLoading, onRefresh }: Props) => {
  const { t } = useTranslation();
  // The code of the group's key identifies the row, so two groups must not share a code. The
  // refresh indicator follows isLoading and leaves the rows in place.
  if (groups.length > 0) {
    return (
      <RecyclingList
        data={groups}
        keyExtractor={({ key }) => key.code}
        renderItem={({ item }) => (
          <ObservationOverviewItem
            testID={`${TestIds.vitalParameterOverviewScreen.ITEM}${item.key.code}`}
            observation={item.observations}
            shortDescription
            onPress={getOnPress(item)}
          />
        )}
        refreshing={isLoading}
        onRefresh={onRefresh}
      />
    );
  }
  // "empty" means that the connection was lost before the request was sent.
  return status === 'failed' || (status === 'empty' && !isLoading) ? (
    <LoadFailed message={getErrorMessage(ErrorMessageKey.GET_VITAL_PARAMETERS)} onRetry={onRefresh} />
  ) : (
    <ListEmptyComponent
      icon={IconType.STATISTICS}
      // Only the server can say that there are no values.
      loading={status !== 'ready'}
      label={t('vitalParametersOverviewScreen.emptyList')}
      onRefresh={onRefresh}
    />
  );
};
