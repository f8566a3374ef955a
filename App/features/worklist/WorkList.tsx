/*
 * Shows the visits of one day as tab pages, one list for each listed status, with a date picker, a
 * search and a mode for selecting several visits. The parent owns the date and the selection mode;
 * the search text and the selected tab live here. Day and search text go down to the lists and to
 * the counting hook, and the lists report their counts back to that hook. The counts then decide
 * which tabs exist, what number a title shows and whether a list counts as empty.
 */
import { useScrollToTop } from '@react-navigation/native';
import { useImperativeHandle, useRef, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { useAppDispatch } from '#/core/store/hooks';
import type { HandoverPatients } from '#/data/handover/HandoverAPI';
import { forgetVisitSummaries } from '#/data/workList/visitService';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { useColors } from '#/foundation/theme/useColors';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { DatePicker } from '#/ui/components/DatePicker';
import { ErrorBoundary } from '#/ui/components/ErrorBoundary';
import { FreezeWhileUnfocused } from '#/ui/components/Freeze';
import { TabPages } from '#/ui/components/TabPages';
import { SearchBar } from '#/ui/forms/SearchBar';
import { useBackButton } from '#/ui/forms/useBackButton';
import { useIsLandscape } from '#/ui/styles/useIsLandscape';
import { TestIds } from '#/ui/testIds/TestIds';
import { LISTED_STATUSES, type ListedStatus } from './summaryList/listedStatuses';
import type { VisitSummaryListHandle } from './summaryList/VisitSummaryList';
import { VisitSummaryListContainer } from './summaryList/VisitSummaryListContainer';
import { useVisitSummaryCounts } from './useVisitSummaryCounts';
import { WorkListButtons } from './WorkListButtons';

interface Props {
  /** Hidden in landscape while visits are searched or selected. */
  header?: ReactNode;
  /** A colleague, by her practitioner role; left out for the nurse's own worklist. */
  executorResourceId?: string;
  visitDetailEnabled?: boolean;
  /** "yyyy-MM-dd": a moment would be another day once the phone has changed its time zone. */
  date: string;
  /**
   * Gets the day as text, formatted by `DateFormatter`, and has to pass it back as `date` for the
   * lists to change.
   */
  onSelectDate: (date: string) => void;
  shouldDisableDatePickerWhenOffline?: boolean;
  /**
   * Shows the floating buttons. Without it, `onOpenHandoverSummary` and `handoverPatients` have no
   * effect.
   */
  searchable?: boolean;
  /**
   * Also keeps the back button from ending the selection.
   */
  hideMultiSelectCloseButton?: boolean;
  multiSelectView: boolean;
  setMultiSelectView?: (isOn: boolean) => void;
  onOpenHandoverSummary?: () => void;
  handoverPatients?: HandoverPatients;
}

/**
 * The debounce of the search bar: lists and counts get the new text after a pause, not at each
 * letter.
 */
const SEARCH_PAUSE_MS = 500;
/**
 * Looked up by status, like `PRESSES`: a status added to `LISTED_STATUSES` needs an entry in both.
 */
const TITLES = {
  PLANNED: 'worklistScreen.planned',
  EXECUTED: 'worklistScreen.executed',
  CANCELLED: 'worklistScreen.cancelled',
} as const;
const PRESSES = {
  PLANNED: AnalyticsActions.PLANNED_VISITS,
  EXECUTED: AnalyticsActions.EXECUTED_VISITS,
  CANCELLED: AnalyticsActions.CANCELLED_VISITS,
} as const;

/** One nurse's visits of a day, in a tab for each status. */
export const WorkList = ({
  header,
  executorResourceId,
  visitDetailEnabled,
  date,
  onSelectDate,
  shouldDisableDatePickerWhenOffline,
  searchable = false,
  hideMultiSelectCloseButton,
  multiSelectView,
  setMultiSelectView,
  onOpenHandoverSummary,
  handoverPatients,
}: Props) => {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const colors = useColors();
  const isLandscape = useIsLandscape();
  // Undefined while nothing is searched.
  const [searchText, setSearchText] = useState<string>();
  const { counts, isCounted, areComplete, handleCountChanged } = useVisitSummaryCounts(
    date,
    executorResourceId,
    searchText,
  );
  const [selected, setSelected] = useState<ListedStatus>(VisitStatus.PLANNED);
  const [showSearch, setShowSearch] = useState(false);
  // One handle for each mounted list, so that scrolling can reach the one in the selected tab.
  const lists = useRef<Partial<Record<ListedStatus, VisitSummaryListHandle | null>>>({});

  // The tab for cancelled visits only exists while there are any. The selected one stays until another day is counted.
  const statuses = LISTED_STATUSES.filter(
    status => status !== VisitStatus.CANCELLED || (counts[status] ?? selected === status),
  );
  // A count of 0 removes the cancelled tab, while a missing count keeps it only if it is selected.
  // If the selected tab is gone, setting the state during rendering makes React start over before
  // it renders the children, so `TabPages` doesn't get a selection without a page. This settles
  // because the filter never drops the planned status.
  if (!statuses.includes(selected)) {
    setSelected(VisitStatus.PLANNED);
  }

  // `useScrollToTop` takes a single ref, but there are several lists. This handle stands for all
  // of them and passes the call on to the list of the selected tab. It looks the list up when
  // called, so it also finds one that was mounted later.
  const shownList = useRef<VisitSummaryListHandle>(null);
  useImperativeHandle(shownList, () => ({ scrollToTop: () => lists.current[selected]?.scrollToTop() }), [selected]);
  useScrollToTop(shownList);

  // Acts only on a press of the tab that is already shown. A change of tab arrives through
  // `onSelect`.
  const pressTab = (pressed: string) => {
    if (pressed === selected) {
      MatomoTracker.trackEvent(AnalyticsCategories.WORKLIST, PRESSES[selected]);
      shownList.current?.scrollToTop();
    }
  };

  const toggleSearch = () => {
    if (!showSearch) {
      MatomoTracker.trackEvent(AnalyticsCategories.WORKLIST, AnalyticsActions.OPEN_SEARCH);
    }
    // Cleared on closing too: otherwise the lists would stay filtered with no search bar in sight.
    setSearchText(undefined);
    setShowSearch(!showSearch);
  };

  // The back button ends the selection first and closes the search with the next press. With
  // neither open, the hook gets no handler.
  const endSelection = multiSelectView && !hideMultiSelectCloseButton ? () => setMultiSelectView?.(false) : undefined;
  useBackButton(endSelection ?? (showSearch ? toggleSearch : undefined));

  // Titles show no number until the counts are complete. A list is called empty only for a counted
  // 0 without a search: a search that finds nothing doesn't make the day empty.
  const pages = statuses.map(status => ({
    key: status,
    title: t(TITLES[status]),
    count: areComplete ? counts[status] : undefined,
    countTestID: `${TestIds.workList.TAB_BAR_COUNT}_${status}`,
    content: (
      <VisitSummaryListContainer
        // A new key for each day resets scroll position and selection.
        key={date}
        ref={list => {
          // React passes null when a list unmounts, hence the optional call in `shownList`.
          lists.current[status] = list;
        }}
        status={status}
        selectedDate={date}
        visitSearchQuery={searchText}
        isEmpty={isCounted && !searchText && counts[status] === 0}
        executorResourceId={executorResourceId}
        visitDetailEnabled={visitDetailEnabled}
        multiSelectEnabled={multiSelectView}
        onMultiSelectChange={setMultiSelectView}
        hideMultiSelectCloseButton={hideMultiSelectCloseButton}
        onCountRefreshed={handleCountChanged}
      />
    ),
  }));

  // Placed above the tabs in portrait and beside their titles in landscape.
  const datePicker = (
    <DatePicker
      testID={TestIds.workList.DATE_PICKER}
      selectedDate={DateUtil.newDate(date)}
      onSelectDate={day => onSelectDate(DateFormatter.formatToInternationalDate(day))}
      disableOffline={shouldDisableDatePickerWhenOffline}
    />
  );

  // In portrait the date picker is outside the error boundary, so another day can still be chosen
  // after a list has thrown. Swiping between tabs is off during a selection.
  return (
    <FreezeWhileUnfocused>
      <View testID={TestIds.workList.WORK_LIST} style={[styles.page, { backgroundColor: colors.background }]}>
        {!(isLandscape && (multiSelectView || showSearch)) && header}
        {!isLandscape && datePicker}
        <ErrorBoundary title={t('refresh')} subject={date} onLeave={() => dispatch(forgetVisitSummaries())}>
          <TabPages
            pages={pages}
            selected={selected}
            onSelect={status => setSelected(status as ListedStatus)}
            onTabPress={pressTab}
            canSwipe={!multiSelectView}
            besideTitles={isLandscape && datePicker}
            header={
              showSearch && (
                <SearchBar
                  autoFocus
                  placeholder={t('searchPatientScreen.searchVisit')}
                  debounceNumber={SEARCH_PAUSE_MS}
                  onSearch={setSearchText}
                />
              )
            }
          />
        </ErrorBoundary>
        {searchable && (
          <WorkListButtons
            isSearching={showSearch}
            onToggleSearch={toggleSearch}
            isRaised={multiSelectView}
            onOpenHandoverSummary={onOpenHandoverSummary}
            handoverPatients={handoverPatients}
          />
        )}
      </View>
    </FreezeWhileUnfocused>
  );
};

const styles = StyleSheet.create({ page: { flex: 1 } });
