import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { useAppSelector } from '#/core/store/hooks';
import { HandoverAPI } from '#/data/handover/HandoverAPI';
import { selectSelectedDate } from '#/data/workList/workListSelectors';
import { Header } from '#/ui/components/Header';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { useStyles } from '#/ui/styles/useStyles';
import { HandoverSummary } from './HandoverSummary';

/** What the nurse reads before her visits: the journal of the day that the worklist shows. */
export const HandoverSummaryContainer = () => {
  const { t } = useTranslation();
  const { container } = useStyles();
  const date = useAppSelector(selectSelectedDate);
  const load = useCallback((signal: AbortSignal) => HandoverAPI.findHandover(date, signal), [date]);
  const { data, status, reload } = useFocusedLoad(load);
  return (
    <View style={container.container}>
      <Header title={t('handoverSummaryScreen.title')} />
      <HandoverSummary data={data} loading={status === 'loading'} onRetry={reload} />
    </View>
  );
};
