import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';

import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import type { Observation } from '#/foundation/records/Observation';
import { IconType } from '#/foundation/theme/IconType';
import { TestIds } from '#/ui/testIds/TestIds';
import { getHistoryRows } from './observationHistory';
import { HistoryList } from './HistoryList';
import type { useObservationDetail } from './useObservationDetail';

interface Props {
  history: ReturnType<typeof useObservationDetail>;
  /** The history and the values of the open visit, newest first. */
  observations: readonly Observation[];
  /** Absent when the nurse may not change anything. */
  onPress?: (observation: Observation | Observation[]) => void;
}

/** All values of one parameter, with one row for each visit. */
export const ObservationDetailsOverview = ({ history, observations, onPress }: Props) => {
  const { t } = useTranslation();
  const rows = useMemo(
    () =>
      getHistoryRows(observations).map((observation, index) => ({
        testID: `${TestIds.vitalParameterItem.CONTAINER}${index}`,
        observation,
        onPress,
      })),
    [observations, onPress],
  );
  return (
    <HistoryList
      testID={TestIds.vitalParameterDetailOverviewTab.LIST}
      rows={rows}
      history={history}
      emptyIcon={IconType.STATISTICS}
      emptyText={t('vitalParametersOverviewScreen.emptyList')}
      failedText={getErrorMessage(ErrorMessageKey.GET_VITAL_PARAMETER_DETAIL)}
    />
  );
};
