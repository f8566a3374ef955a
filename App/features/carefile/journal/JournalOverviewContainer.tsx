import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useMemo, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import type { ScreenProps } from '#/core/navigation/routes';
import { MinimizedPatientHeader } from '#/ui/components/MinimizedPatientHeader';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { useConnection } from '#/ui/components/useConnection';
import { useIsServerUnreachable } from '#/ui/components/useIsServerUnreachable';
import { useStyles } from '#/ui/styles/useStyles';
import { toJournalListItems } from './JournalListItem';
import { JournalOverview } from './JournalOverview';
import { useJournal } from './useJournal';

type Props = ScreenProps<'JournalOverview'>;

const Journal = ({ route, navigation }: Props) => {
  const { patientId } = route.params;
  const { t } = useTranslation();
  const { container } = useStyles();
  const { doWhenOnline } = useConnection();
  const canPerformOnline = useCanPerformOnline();
  const isServerUnreachable = useIsServerUnreachable();
  const isFocused = useIsFocused();
  const { fetchData, journalEntries, nextStartDate, loading, loadingNextPage, hasFailed } = useJournal();
  const data = useMemo(() => toJournalListItems(journalEntries), [journalEntries]);

  const request = useRef<AbortController>(undefined);
  const loadPage = () => {
    request.current = fetchData(patientId);
  };
  const start = useEffectEvent(loadPage);
  useEffect(() => {
    if (!isFocused) {
      return undefined;
    }
    start();
    return () => request.current?.abort();
  }, [isFocused, canPerformOnline]);

  return (
    <View style={container.container}>
      <MinimizedPatientHeader patientResourceId={patientId} onLeftIconToggle={() => navigation.goBack()} />
      <TitleWithActions headerText={t('journalOverviewScreen.title')} />
      <JournalOverview
        patientId={patientId}
        loading={loading}
        loadingNextPage={loadingNextPage}
        isInterrupted={hasFailed || isServerUnreachable}
        nextStartDate={nextStartDate}
        data={data}
        onLoadMore={() => !loadingNextPage && loadPage()}
        onRetry={() => doWhenOnline(loadPage)}
      />
    </View>
  );
};

/** The journal of a patient, newest first. The key resets the state for another patient. */
export const JournalOverviewContainer = (props: Props) => <Journal key={props.route.params.patientId} {...props} />;
