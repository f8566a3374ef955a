/*
 * Connects a worklist tab to its data: it gets the summaries, keeps track of the selected ones and
 * decides what a press, a long press or a pull does. Drawing is left to the list component.
 * Whether multi-select is on belongs to the parent; this code asks for a change through
 * `onMultiSelectChange` and sees the result as a prop. A finished transfer or merge comes back
 * through the same function as a pull, which clears the selection and fetches again.
 */
import { useNavigation } from '@react-navigation/native';
import { useCallback, useState, type Ref } from 'react';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { EXECUTE_VISIT } from '#/core/accessRights/accessRightLists';
import { Screens } from '#/core/navigation/Screens';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserPermissions } from '#/core/user/userSelectors';
import type { VisitSummary } from '#/foundation/records/VisitSummary';
import { toggleChoice } from '#/foundation/util/toggleChoice';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { FreezeWhileUnfocused } from '#/ui/components/Freeze';
import { useCanOpen } from '#/ui/components/useCanOpen';
import { useMultiSelectActions } from './useMultiSelectActions';
import type { ListedVisit } from './useRows';
import { useVisitSelection } from './useVisitSelection';
import { useVisitSummaries, type ListedVisits } from './useVisitSummaries';
import { VisitSummaryList, type VisitSummaryListHandle } from './VisitSummaryList';

interface Props extends ListedVisits {
  /** Whether rows can be pressed. */
  visitDetailEnabled?: boolean;
  /**
   * Held by the parent. A long press, a pull or a finished action only requests another value.
   */
  multiSelectEnabled?: boolean;
  onMultiSelectChange?: (isOn: boolean) => void;
  hideMultiSelectCloseButton?: boolean;
  ref?: Ref<VisitSummaryListHandle>;
}

/** The visits of one nurse, day and status, as the tabs of a worklist show them. */
export const VisitSummaryListContainer = ({
  visitDetailEnabled = false,
  multiSelectEnabled = false,
  onMultiSelectChange,
  hideMultiSelectCloseButton,
  ref,
  ...listed
}: Props) => {
  const navigation = useNavigation();
  const canExecute = AccessRightUtil.hasAccess(useAppSelector(selectUserPermissions), EXECUTE_VISIT);
  // Reduced to a boolean, so that as a dependency of `pressVisit` it changes only when the answer
  // does.
  const canOpenCancelled = useCanOpen()(Screens.CANCEL_VISIT) !== undefined;
  const { summaries, isWaiting, hasFailed, mayBePartial, isFetching, refresh, executorId, isOwn } =
    useVisitSummaries(listed);
  const { selected, setIds } = useVisitSelection(summaries, multiSelectEnabled, onMultiSelectChange);

  // `gone` holds the visits that a transfer or merge took out of this list. A pull passes nothing.
  const refreshAll = (gone?: VisitSummary[]) => {
    setIds([]);
    onMultiSelectChange?.(false);
    refresh(gone);
  };
  const actions = useMultiSelectActions({ selected, executorId, isOwn, onChanged: refreshAll });

  // The refresh indicator only shows when the nurse pulled the list, not for other fetches.
  const [isPulled, setIsPulled] = useState(false);
  // Compares with the previous render and sets state while rendering, so no frame shows the old
  // value. The condition is essential: without it this would loop. When a fetch ends, `isPulled`
  // is cleared, so a later background fetch shows no indicator.
  const [wasFetching, setWasFetching] = useState(isFetching);
  if (wasFetching !== isFetching) {
    setWasFetching(isFetching);
    if (!isFetching) {
      setIsPulled(false);
    }
  }

  // Memoised: otherwise every change would render all rows again.
  const pressVisit = useCallback(
    (visit: ListedVisit, wasSelected = false) => {
      const { resourceId, date } = visit;
      if (multiSelectEnabled) {
        // The updater form reads the latest ids without making them a dependency. Otherwise each
        // toggle would create a new callback and render all rows.
        setIds(ids => toggleChoice(ids, resourceId, wasSelected));
      } else if (!canExecute || !navigation.isFocused()) {
        // Ignored: a double tap would open a second visit.
      } else if (!VisitUtil.isVisitCancelled(visit)) {
        // Cancelled visits have a screen of their own, below. Without access to it, pressing one
        // does nothing.
        navigation.navigate(Screens.VISIT_DETAIL, { visitResourceId: resourceId, date });
      } else if (canOpenCancelled) {
        navigation.navigate(Screens.CANCEL_VISIT, { visitResourceId: resourceId, version: visit.version });
      }
    },
    [multiSelectEnabled, canExecute, canOpenCancelled, navigation, setIds],
  );
  const longPressVisit = useCallback(
    (visit: ListedVisit) => {
      // Once selecting, a long press changes nothing. A cancelled visit can't begin a selection.
      if (!multiSelectEnabled && !VisitUtil.isVisitCancelled(visit)) {
        onMultiSelectChange?.(true);
        setIds([visit.resourceId]);
      }
    },
    [multiSelectEnabled, onMultiSelectChange, setIds],
  );

  return (
    <FreezeWhileUnfocused>
      <VisitSummaryList
        // Another search begins at the top.
        key={listed.visitSearchQuery}
        ref={ref}
        statusOfVisits={listed.status}
        visitSummaries={summaries}
        loading={isWaiting}
        hasFailed={hasFailed}
        mayBePartial={mayBePartial}
        isSearch={listed.visitSearchQuery !== undefined}
        isFetching={isFetching}
        refreshing={isPulled && isFetching}
        onRefresh={() => {
          setIsPulled(true);
          // Pulling also ends multi-select, so a selection doesn't outlive a refresh.
          refreshAll();
        }}
        visitDetailEnabled={visitDetailEnabled}
        onPressVisit={pressVisit}
        onLongPressVisit={longPressVisit}
        multiSelectEnabled={multiSelectEnabled}
        hideMultiSelectCloseButton={hideMultiSelectCloseButton}
        onMultiSelectChange={onMultiSelectChange}
        selectedVisitSummaries={selected}
        onSelectAll={() => setIds(summaries.map(({ resourceId }) => resourceId))}
        onUnselectAll={() => setIds([])}
        actions={actions}
      />
    </FreezeWhileUnfocused>
  );
};
