/*
 * Builds the buttons for the selected visits: edit, transfer and merge. Rights and reachable
 * screens decide whether a button exists; the number of selected visits decides whether it is
 * enabled. Editing only opens a form. Transfer and merge ask the server first, then correct the
 * stored visits, and finally report which visits left the list, so that the caller can end the
 * selection and reload. Each button first checks for unsaved input.
 */
import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { MERGE_VISIT, UPDATE_VISIT } from '#/core/accessRights/accessRightLists';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { describeFailure } from '#/core/http/transportErrors';
import { Screens } from '#/core/navigation/Screens';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectUserPermissions } from '#/core/user/userSelectors';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { selectHasUnsavedInput } from '#/data/workList/visitSelectors';
import { deleteVisits, updateVisit } from '#/data/workList/workListActions';
import { RoleCode } from '#/foundation/codes/RoleCode';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage, showInfoMessage } from '#/foundation/feedback/messages';
import { whileSaving } from '#/foundation/feedback/saving';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import type { VisitSummary } from '#/foundation/records/VisitSummary';
import { IconType } from '#/foundation/theme/IconType';
import { ActionResourceUtil } from '#/foundation/util/ActionResourceUtil';
import { PractitionerFormatter } from '#/foundation/util/PractitionerFormatter';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { useCanOpen } from '#/ui/components/useCanOpen';
import type { ActionItem } from './TabItem';

/** They have no worklist: nobody would go. Somebody with a care provider's number may be a nurse all the same. */
const isOfficeStaff = ({ code, nihii, practitioner }: PractitionerRole) =>
  code === RoleCode.ADMINISTRATIVE && !nihii && !practitioner.nihii;

interface Options {
  selected: VisitSummary[];
  /** Whose worklist it is. */
  executorId?: string;
  /**
   * Decides which edit form opens, and whether a visit with unsaved input can be opened first.
   */
  isOwn: boolean;
  /** Ends the multi-select and reloads the day. Receives the visits that are no longer in the list. */
  onChanged: (gone: VisitSummary[]) => void;
}

export function useMultiSelectActions({ selected, executorId, isOwn, onChanged }: Options) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const canOpen = useCanOpen();
  const held = useAppSelector(selectUserPermissions);
  // Finds the first selected visit with unsaved input. It returns an element of `selected` itself,
  // so the result stays identical between store updates.
  const unsaved = useAppSelector(state => selected.find(({ resourceId }) => selectHasUnsavedInput(state, resourceId)));
  // Stays undefined on a colleague's worklist; the check for unsaved input then lets the action go
  // ahead.
  const openVisit = isOwn ? canOpen(Screens.VISIT_DETAIL) : undefined;

  /**
   * Reloads the day after a failure too: the request may have arrived, and only its answer been lost. After a success
   * the stored visits must be right already, since the connection may be gone by then.
   */
  const carryOut = (request: () => Promise<VisitSummary[]>, errorKey: ErrorMessageKey) =>
    whileSaving(async () => {
      // Remains empty if the request fails: nothing is known to be gone, and the reload has to
      // tell.
      let gone: VisitSummary[] = [];
      try {
        gone = await request();
      } catch (error) {
        console.error(`[useMultiSelectActions] ${errorKey} failed`, describeFailure(error));
        showErrorResponseMessage(errorKey, error);
      }
      // Stands after the `catch`, so it runs in both cases, and still within `whileSaving`.
      onChanged(gone);
    });

  // The promise is deliberately not awaited, as `carryOut` catches a failed request itself.
  const transferTo = (executor: PractitionerRole) => {
    MatomoTracker.trackEvent(AnalyticsCategories.VISIT, AnalyticsActions.TRANSFER_VISIT);
    const visits = selected.map(({ resourceId }) => ({ resourceId, executor }));
    void carryOut(async () => {
      await VisitAPI.transfer(visits);
      // Only reached once the server has accepted the transfer. If the request throws, the stored
      // visits stay as they were.
      dispatch(deleteVisits(selected));
      const name = PractitionerFormatter.formatName(executor);
      const done = t('worklistScreen.actions.transfer.done', { count: visits.length, name });
      showInfoMessage(t('worklistScreen.actions.transfer.doneTitle'), done);
      return selected;
    }, ErrorMessageKey.TRANSFER_VISITS);
  };

  const chooseColleague = () =>
    navigation.navigate(Screens.COLLEAGUE_OVERVIEW, {
      screenTitle: 'worklistScreen.actions.transfer.selectColleague',
      // Leaves out the owner of this worklist, who already has the visits. Without an
      // `executorId`, nobody is left out on that ground.
      filter: (colleague: PractitionerRole) => colleague.resourceId !== executorId && !isOfficeStaff(colleague),
      onSelectColleagueAction: { onSelect: transferTo, unavailableOffline: true },
    });

  const askToMerge = () => {
    // Merging needs a single patient. Visits of patients A, A and B give a set of two, so a
    // message appears and nothing is sent.
    if (new Set(selected.map(({ patient }) => patient.resourceId)).size > 1) {
      showInfoMessage(t('worklistScreen.actions.merge.tabTitle'), t('worklistScreen.actions.merge.severalPatients'));
      return;
    }
    MatomoTracker.trackEvent(AnalyticsCategories.VISIT, AnalyticsActions.MERGE_VISIT);
    const ids = selected.map(({ resourceId }) => resourceId);
    // The answer is the visit that remains. If a, b and c are selected and b comes back, a and c
    // are deleted from the store and returned as gone, while b is updated.
    const merge = async () => {
      const merged = await VisitAPI.mergeAll(ids);
      const gone = selected.filter(({ resourceId }) => resourceId !== merged.resourceId);
      dispatch(deleteVisits(gone));
      dispatch(updateVisit(merged));
      return gone;
    };
    // Nothing is sent before "yes"; "no" has no handler and leaves the selection as it is.
    showAlertWithButtons('', t('worklistScreen.actions.merge.confirm'), [
      { text: t('no') },
      { text: t('yes'), onPress: () => void carryOut(merge, ErrorMessageKey.MERGE_VISITS) },
    ]);
  };

  const editForm = isOwn ? Screens.EDIT_VISIT_FORM : Screens.EDIT_COLLEAGUE_VISIT_FORM;
  // `every` is true for an empty selection, so the buttons are already there, though disabled,
  // before the first visit is chosen.
  const canUpdate = selected.every(visit => !ActionResourceUtil.isActionDisallowed(visit, 'VISIT_UPDATE'));
  // Edit and transfer need planned visits only. Merging relies on `canUpdate` alone and so isn't
  // tied to that status.
  const canChange =
    canUpdate && selected.every(VisitUtil.isVisitPlanned) && AccessRightUtil.hasAccess(held, UPDATE_VISIT);

  /** These actions may end a visit. If it has unsaved input, it opens instead, so that she decides about that first. */
  const unlessUnsaved = (action: () => void) => () => {
    // Checked when the button is pressed. The action isn't resumed afterwards: she has to choose
    // it again.
    if (unsaved && openVisit) {
      openVisit({ visitResourceId: unsaved.resourceId, date: unsaved.date });
      showInfoMessage(t('visitUnsavedChangesAlert.title'), t('unsavedInput.restored'));
    } else {
      action();
    }
  };

  // The order of the pushes is the order of the buttons.
  const actions: ActionItem[] = [];
  // Needs exactly one visit. The `?.` in the handler covers an empty selection, for which the
  // button is disabled.
  if (canChange && canOpen(editForm)) {
    actions.push({
      label: t('edit'),
      icon: IconType.PENCIL,
      disabled: selected.length !== 1,
      onPress: unlessUnsaved(() => navigation.navigate(editForm, { visitResourceId: selected[0]?.resourceId })),
    });
  }
  // One visit is enough here. Unlike editing, transferring is marked as unavailable offline,
  // because the server must carry it out.
  if (canChange && canOpen(Screens.COLLEAGUE_OVERVIEW)) {
    actions.push({
      label: t('worklistScreen.actions.transfer.tabTitle'),
      icon: IconType.TRANSFER,
      disabled: selected.length === 0,
      unavailableOffline: true,
      onPress: unlessUnsaved(chooseColleague),
    });
  }
  // Needs at least two visits; whether they share a patient is only checked on pressing, so that a
  // message can explain it.
  if (canUpdate && AccessRightUtil.hasAccess(held, MERGE_VISIT)) {
    actions.push({
      label: t('worklistScreen.actions.merge.tabTitle'),
      icon: IconType.MERGE,
      disabled: selected.length < 2,
      unavailableOffline: true,
      onPress: unlessUnsaved(askToMerge),
    });
  }
  return actions;
}
