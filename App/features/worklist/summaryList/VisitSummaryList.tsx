/*
 * Shows the visits of one tab in one of three forms: a filled list as soon as there is at least
 * one summary, grey placeholders while the first load runs, or a message that there is nothing to
 * show. In the filled form, summaries become items, with headers for planned visits, then rows,
 * then cells of a recycling list. What the cells share, such as handlers and the selected ids,
 * travels beside the rows through `extraData`. The selection itself belongs to the parent: the
 * code here reports presses and draws the ids it is handed.
 */
import { useImperativeHandle, useMemo, useRef, type Ref } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '#/core/store/hooks';
import { selectDayParts, selectTours } from '#/data/workList/workListSelectors';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { VisitSummary } from '#/foundation/records/VisitSummary';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { WORKLIST_ITEM_TYPES, WorkListUtil } from '#/foundation/util/WorkListUtil';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { ListEnd } from '#/ui/components/ListEnd';
import { Message } from '#/ui/components/Message';
import { RecyclingList, type RecyclingListRef, type RenderItemInfo } from '#/ui/components/RecyclingList';
import { Spinner } from '#/ui/components/Spinner';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { useGrowingDrawDistance } from '#/ui/components/useGrowingDrawDistance';
import { useKeyboardHeight } from '#/ui/components/useKeyboardHeight';
import { TestIds } from '#/ui/testIds/TestIds';
import { useFabPadding } from '#/ui/styles/useFabPadding';
import { useIsLandscape } from '#/ui/styles/useIsLandscape';
import { DaypartSection } from './DaypartSection';
import type { ListedStatus } from './listedStatuses';
import { MultiSelect } from './MultiSelect';
import { TabActionsBar } from './TabActionsBar';
import type { ActionItem } from './TabItem';
import { useRows, type ListedVisit, type Row } from './useRows';
import { VisitSummaryListSkeletonLoader } from './VisitSummaryListSkeletonLoader';
import { WorkListItem, type WorkListItemProps } from './WorkListItem';

/**
 * Reached through `ref`, which only the filled list attaches. While placeholders or the empty
 * message are shown the ref holds nothing, so callers must allow for that.
 */
export interface VisitSummaryListHandle {
  scrollToTop: () => void;
}

interface Props {
  statusOfVisits: ListedStatus;
  visitSummaries: VisitSummary[];
  /** Whether the first visits are still loading. */
  loading: boolean;
  /** Whether loading has failed: `visitSummaries` may then be outdated. */
  hasFailed: boolean;
  /** Whether `visitSummaries` may be only some of the day's. */
  mayBePartial: boolean;
  /** Whether `visitSummaries` are those that a search has found. */
  isSearch: boolean;
  /** Whether any request for the visits is running. */
  isFetching: boolean;
  /** Whether the nurse is refreshing the list. */
  refreshing: boolean;
  onRefresh: () => void;
  visitDetailEnabled: boolean;
  /**
   * `wasSelected` is the state in which the row was drawn when pressed. It is undefined while
   * visits can't be selected.
   */
  onPressVisit: (visit: ListedVisit, wasSelected?: boolean) => void;
  onLongPressVisit: (visit: ListedVisit) => void;
  multiSelectEnabled: boolean;
  hideMultiSelectCloseButton?: boolean;
  onMultiSelectChange?: (isOn: boolean) => void;
  /**
   * Must be a subset of `visitSummaries` without duplicates: "all selected" is decided by
   * comparing the two lengths.
   */
  selectedVisitSummaries: VisitSummary[];
  onSelectAll: () => void;
  onUnselectAll: () => void;
  actions: ActionItem[];
  ref?: Ref<VisitSummaryListHandle>;
}

const { workList } = TestIds;
/**
 * Keyed by `ListedStatus`, so a new status without an id here doesn't compile. The inner list
 * derives its own id from these by adding a suffix.
 */
const LIST_IDS: Record<ListedStatus, string> = {
  PLANNED: workList.PLANNED_LIST,
  EXECUTED: workList.EXECUTED_LIST,
  CANCELLED: workList.CANCELLED_LIST,
};
const EMPTY_MESSAGES = {
  PLANNED: 'worklistScreen.listEmpty.planned',
  EXECUTED: 'worklistScreen.listEmpty.executed',
  CANCELLED: 'worklistScreen.listEmpty.cancelled',
} as const;

const getKey = ({ key }: Row) => key;
/**
 * Tells headers from visits, so that a recycled cell is reused for a row of its own kind.
 */
const getType = ({ type }: Row) => type;

/** The props that all rows share; a new object renders them all again. */
type RowProps = Pick<WorkListItemProps, 'disabled' | 'onPress' | 'onLongPress'> & {
  /** Undefined unless visits can be selected. */
  selectedIds?: Set<string>;
};

/**
 * Stands outside the component, so its identity never changes between renders. Whatever may change
 * has to reach it through `extraData`.
 */
const renderRow = ({ item, extraData, target }: RenderItemInfo<Row>) => {
  if (item.type === WORKLIST_ITEM_TYPES.SECTIONHEADER) {
    return <DaypartSection description={item.description} isSticky={target === 'StickyHeader'} />;
  }
  // The cast is unchecked: the object must be the `rowProps` that `FilledList` passes to the list.
  const { selectedIds, ...props } = extraData as RowProps;
  // Three outcomes matter to the row: undefined without multi-select, false while selecting, true
  // when chosen. The lookup needs the key of a visit row to equal its `resourceId`, because the
  // set is filled with those.
  return <WorkListItem visit={item.visit} selected={selectedIds?.has(item.key)} {...props} />;
};

/**
 * A failure outranks everything else: it brings the alert icon and a refresh button, and turns off
 * pulling. Otherwise the label depends on the connection. Offline, the planned tab joins two
 * texts, "<nothing planned>. <not synced>", since visits may exist that the phone doesn't have.
 */
const EmptyList = ({ statusOfVisits, hasFailed, isSearch, refreshing, onRefresh }: Props) => {
  const { t } = useTranslation();
  const { error } = useColors();
  const canPerformOnline = useCanPerformOnline();
  const empty = t(isSearch ? 'noResultsFound' : EMPTY_MESSAGES[statusOfVisits]);
  const offline = t(isSearch ? 'worklistScreen.listEmpty.partlySynced' : 'worklistScreen.listEmpty.notSynced');
  return (
    <ListEmptyComponent
      testID={workList.EMPTY_LIST}
      icon={hasFailed ? IconType.ALERT : IconType.CALENDAR}
      iconColor={hasFailed ? error : undefined}
      label={hasFailed ? t('worklistScreen.loadFailed') : canPerformOnline ? empty : `${empty}. ${offline}`}
      button={hasFailed ? { title: t('refresh'), onPress: onRefresh } : undefined}
      loading={hasFailed && refreshing}
      refreshing={!hasFailed && refreshing}
      // After a failure, there is a button instead.
      onRefresh={hasFailed ? undefined : onRefresh}
    />
  );
};

/**
 * Mounted only while there are visits. When the last one goes, this component unmounts, and the
 * scroll position and the parent's handle go with it.
 */
const FilledList = (props: Props) => {
  const { t } = useTranslation();
  const { statusOfVisits, visitSummaries, multiSelectEnabled, selectedVisitSummaries, visitDetailEnabled } = props;
  const { hasFailed, isFetching, onPressVisit, onLongPressVisit } = props;
  const dayParts = useAppSelector(selectDayParts);
  const tours = useAppSelector(selectTours);
  const keyboardHeight = useKeyboardHeight();
  const isLandscape = useIsLandscape();
  const fabPadding = useFabPadding();
  const list = useRef<RecyclingListRef<Row>>(null);
  const drawDistance = useGrowingDrawDistance(list);
  // `list.current` is read when the parent calls, not when the handle is made, so a call before
  // the list exists does nothing.
  useImperativeHandle(props.ref, () => ({
    scrollToTop: () => list.current?.scrollToOffset({ offset: 0, animated: true }),
  }));

  // First link in a chain of memoised values: items, rows, header positions. Building a new array
  // here on each render would make the later links compute again too.
  const items = useMemo(
    () =>
      statusOfVisits === VisitStatus.PLANNED
        ? WorkListUtil.mapVisitSummariesToFlatListDataWithSections(dayParts, tours, visitSummaries)
        : WorkListUtil.mapVisitSummariesToFlatListData(visitSummaries),
    [statusOfVisits, dayParts, tours, visitSummaries],
  );
  const rows = useRows(items);
  // Positions of the headers among the rows. For header, visit, visit, header, visit this gives
  // [0, 3]; the empty arrays of the visits vanish in `flatMap`.
  const headers = useMemo(
    () => rows.flatMap(({ type }, index) => (type === WORKLIST_ITEM_TYPES.SECTIONHEADER ? index : [])),
    [rows],
  );
  // An empty set is not the same as undefined: it tells the rows that selecting has begun, though
  // nothing is chosen yet.
  const selectedIds = useMemo(
    () => (multiSelectEnabled ? new Set(selectedVisitSummaries.map(({ resourceId }) => resourceId)) : undefined),
    [multiSelectEnabled, selectedVisitSummaries],
  );
  // Stays the same object until one of its parts changes. The parent must therefore pass stable
  // handlers, or each of its renders reaches all rows.
  const rowProps = useMemo<RowProps>(
    () => ({ disabled: !visitDetailEnabled, onPress: onPressVisit, onLongPress: onLongPressVisit, selectedIds }),
    [visitDetailEnabled, onPressVisit, onLongPressVisit, selectedIds],
  );

  // Made once and placed in one of two spots below. In portrait it stays fixed above the list; in
  // landscape it is the list's header and scrolls away, which leaves more height for the visits.
  const multiSelect = multiSelectEnabled ? (
    <MultiSelect
      allSelected={selectedVisitSummaries.length === visitSummaries.length}
      hideCloseButton={props.hideMultiSelectCloseButton}
      onSelectAll={props.onSelectAll}
      onUnselectAll={props.onUnselectAll}
      onClose={() => props.onMultiSelectChange?.(false)}
    />
  ) : undefined;

  return (
    <View testID={LIST_IDS[statusOfVisits]} style={styles.fill}>
      {hasFailed && <Message type="warning" text={t('worklistScreen.storedDay')} />}
      {props.mayBePartial && <Message type="warning" text={t('worklistScreen.listEmpty.partlySynced')} />}
      {!isLandscape && multiSelect}
      <RecyclingList
        ref={list}
        drawDistance={drawDistance}
        testID={`${LIST_IDS[statusOfVisits]}_section_list`}
        data={rows}
        extraData={rowProps}
        keyExtractor={getKey}
        getItemType={getType}
        // In landscape, sticky headers would cover a good part of the list.
        stickyHeaderIndices={isLandscape ? undefined : headers}
        ListHeaderComponent={isLandscape ? multiSelect : undefined}
        renderItem={renderRow}
        refreshing={props.refreshing}
        onRefresh={props.onRefresh}
        contentContainerStyle={[isLandscape && fabPadding, { paddingBottom: BUTTON_SPACE + keyboardHeight }]}
        ListFooterComponent={
          <ListEnd label={t('worklistScreen.endOfWorklist')}>
            {isFetching ? <Spinner testID={workList.SPINNER_BOTTOM} size={15} /> : undefined}
          </ListEnd>
        }
      />
      <TabActionsBar visible={multiSelectEnabled} items={props.actions} />
    </View>
  );
};

/**
 * The number of visits is checked before `loading`, so visits already at hand are never swapped
 * for placeholders. With three visits and `loading` true, the three are shown.
 */
export const VisitSummaryList = (props: Props) => {
  if (props.visitSummaries.length > 0) {
    return <FilledList {...props} />;
  }
  return props.loading ? (
    <VisitSummaryListSkeletonLoader hasSections={props.statusOfVisits === VisitStatus.PLANNED} />
  ) : (
    <EmptyList {...props} />
  );
};

// Lets the last row scroll clear of the floating buttons.
const BUTTON_SPACE = LayoutConstants.FAB.OFFSET + LayoutConstants.SPACING.XXXL;

/**
 * These constants stand below the components that use them. That works because they are read while
 * rendering, after the whole module has run.
 */
const styles = StyleSheet.create({ fill: { flex: 1 } });
