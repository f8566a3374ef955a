/*
 * Reads a patient's journal page by page and shows it with its loading and failure states. Gaining
 * focus, or a change in whether online work is possible while focused, reads the first page again
 * through refresh. Loading more and retrying go through loadPage, where useJournal itself chooses
 * between the first page and the next. The controller of the latest request is kept in a ref, so
 * that it can be aborted when focus is lost.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useMemo, useRef } from 'react';
import { useTranslation } from 'react-i18next';

import type { ScreenProps } from '#/core/navigation/routes';
import { PatientPage } from '#/ui/components/PatientPage';
import { ReloadedData } from '#/ui/components/ReloadedData';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { useConnection } from '#/ui/components/useConnection';
import { useIsServerUnreachable } from '#/ui/components/useIsServerUnreachable';
import { toJournalListItems } from './JournalListItem';
import { JournalOverview } from './JournalOverview';
import { useJournal } from './useJournal';

type Props = ScreenProps<'JournalOverview'>;

const Journal = ({ route }: Props) => {
  const { patientId } = route.params;
  const { t } = useTranslation();
  const { doWhenOnline } = useConnection();
  const canPerformOnline = useCanPerformOnline();
  const isServerUnreachable = useIsServerUnreachable();
  const isFocused = useIsFocused();
  const { fetchData, refresh, journalEntries, isOutdated, nextStartDate, loading, loadingNextPage, hasFailed } =
    useJournal();
  const data = useMemo(() => toJournalListItems(journalEntries), [journalEntries]);

  const request = useRef<AbortController>(undefined);
  const loadPage = () => {
    request.current = fetchData(patientId);
  };
  // As an effect event, this sees the current refresh without being a dependency. refresh is a new
  // function on each render, so listing it would restart the request after each state change.
  const start = useEffectEvent(() => {
    request.current = refresh(patientId);
  });
  useEffect(() => {
    if (!isFocused) {
      return undefined;
    }
    start();
    // The ref is read only at cleanup, so this also aborts a page that loadPage requested after
    // the effect ran.
    return () => request.current?.abort();
  }, [isFocused, canPerformOnline]);

  // While the first page is outdated, fetchData reads from today again; otherwise a retry asks for
  // the page at nextStartDate.
  const retry = () => doWhenOnline(loadPage);

  return (
    <PatientPage patientResourceId={patientId} title={t('journalOverviewScreen.title')}>
      <ReloadedData
        source={{
          data: data.length > 0 ? data : undefined,
          isLoading: isOutdated && loadingNextPage,
          isOutdated: isOutdated && hasFailed && data.length > 0,
          reload: retry,
        }}
      >
        <JournalOverview
          patientId={patientId}
          loading={loading}
          loadingNextPage={loadingNextPage}
          isInterrupted={hasFailed || isServerUnreachable}
          nextStartDate={nextStartDate}
          data={data}
          onLoadMore={() => !loadingNextPage && loadPage()}
          onRetry={retry}
        />
      </ReloadedData>
    </PatientPage>
  );
};

/** The journal of a patient, newest first. The key resets the state for another patient. */
export const JournalOverviewContainer = (props: Props) => <Journal key={props.route.params.patientId} {...props} />;
