import { useMemo, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { NativeScrollEvent } from 'react-native';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { Handover, HandoverEntry } from '#/data/handover/HandoverAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import type { JournalEntry } from '#/foundation/records/JournalEntry';
import { IconType } from '#/foundation/theme/IconType';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { RecyclingList } from '#/ui/components/RecyclingList';
import { Spinner } from '#/ui/components/Spinner';
import { TestIds } from '#/ui/testIds/TestIds';
import { JournalEntryCard } from '#/features/carefile/journal/JournalEntryCard';
import { HandoverPatientHeader } from './HandoverPatientHeader';

interface Props {
  data?: Handover;
  loading: boolean;
  onRetry: () => void;
}

type Row = { key: string; patient: HandoverEntry['patient'] } & (
  { type: 'patient'; index: number } | { type: 'journalEntry'; journalEntry: JournalEntry }
);

const REPORT_INTERVAL_MS = 5000;

const listRows = ({ handoverEntries }: Handover): Row[] =>
  handoverEntries.flatMap(({ patient, journalEntries }, index): Row[] => [
    { type: 'patient', key: patient.resourceId, patient, index },
    ...journalEntries.map((journalEntry): Row => ({
      type: 'journalEntry',
      key: journalEntry.id,
      patient,
      journalEntry,
    })),
  ]);

/** Reports to analytics how far the nurse has scrolled, at most once in `REPORT_INTERVAL_MS`. */
const useReadingReport = () => {
  const lastReport = useRef(-Infinity);
  return ({ layoutMeasurement, contentOffset, contentSize }: NativeScrollEvent) => {
    if (Date.now() - lastReport.current < REPORT_INTERVAL_MS) {
      return;
    }
    lastReport.current = Date.now();
    // The list may bounce past its end.
    const share = Math.min((layoutMeasurement.height + contentOffset.y) / contentSize.height, 1);
    MatomoTracker.trackEvent(
      AnalyticsCategories.HANDOVER_SUMMARY,
      AnalyticsActions.PAGE_SCROLL,
      `${Math.round(share * 100)}%`,
    );
  };
};

/** What happened that day, patient by patient. */
export const HandoverSummary = ({ data, loading, onRetry }: Props) => {
  const { t } = useTranslation();
  const reportReading = useReadingReport();
  const rows = useMemo(() => data && listRows(data), [data]);
  if (!rows) {
    return loading ? (
      <Spinner testID={TestIds.handoverSummary.SPINNER} />
    ) : (
      <LoadFailed message={getErrorMessage(ErrorMessageKey.GET_HANDOVER)} onRetry={onRetry} />
    );
  }
  if (rows.length === 0) {
    return <ListEmptyComponent icon={IconType.HANDOVER} label={t('handoverSummaryScreen.listEmpty')} />;
  }
  return (
    <RecyclingList
      testID={TestIds.handoverSummary.FLASHLIST}
      data={rows}
      keyExtractor={({ key }) => key}
      getItemType={({ type }) => type}
      renderItem={({ item }) =>
        item.type === 'patient' ? (
          // Without the key, a reused row would show the former patient's photo until this one's has arrived.
          <HandoverPatientHeader key={item.key} data={item.patient} index={item.index} />
        ) : (
          <JournalEntryCard journalEntry={item.journalEntry} patientId={item.patient.resourceId} />
        )
      }
      // Makes the list scrollable by keyboard, also when it contains nothing that can be focused.
      tabIndex={0}
      onScroll={({ nativeEvent }) => reportReading(nativeEvent)}
    />
  );
};
