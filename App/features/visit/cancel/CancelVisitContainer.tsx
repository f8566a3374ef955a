/*
 * Connects the cancel screen to the store and carries out its two requests: cancelling with a
 * reason, and resetting. Whether the route has a navigationAction decides the mode: with one a
 * planned visit is being cancelled, without one the visit is taken as cancelled already. The
 * reason shown is the nurse's choice or else a suggestion derived from the visit. Both requests
 * pass through run, which holds on to the visit as it was, reports a failure, and closes the
 * screen after success.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { selectEncounterStatusReasons } from '#/core/referenceData/referenceDataSelectors';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import type { VisitCancellation } from '#/data/workList/prepareVisit';
import { cancelVisit, resetVisit } from '#/data/workList/workListAsyncThunks';
import { selectVisit } from '#/data/workList/workListSelectors';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { whileSaving } from '#/foundation/feedback/saving';
import type { ReferenceDataConcept } from '#/foundation/records/ReferenceDataConcept';
import { mapToStatusReasonCode } from '#/foundation/records/StatusReasonCode';
import type { Visit } from '#/foundation/records/Visit';
import { isBlank, isNotBlank } from '#/foundation/util/TextUtil';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { PatientPage } from '#/ui/components/PatientPage';
import { Spinner } from '#/ui/components/Spinner';
import { useLeave } from '#/ui/components/useLeave';
import { useFormGuard } from '#/ui/forms/useFormGuard';
import { useStyles } from '#/ui/styles/useStyles';
import { EmptyNotFoundContent } from '#/features/patient/EmptyNotFoundContent';
import { useEndOnNewStatus } from '#/features/visit/useEndOnNewStatus';
import { useRefreshedVisit } from '#/features/visit/useRefreshedVisit';
import { VisitNews } from '#/features/visit/VisitNews';
import { CancelVisit } from './CancelVisit';
import { CancelVisitAction } from './CancelVisitAction';

/** Returns the visit's own reason, or else the first one of the list. */
function findReason(visit: Visit | undefined, [first]: ReferenceDataConcept[]): VisitCancellation['reason'] {
  // The defaults cover a missing visit as well as missing fields, so this can be called before the
  // visit has loaded.
  const { statusReasonCodes = [], statusReasonCodeText = '' } = visit ?? {};
  // Codes take precedence over text when a visit has both.
  if (statusReasonCodes.length > 0) {
    return statusReasonCodes;
  }
  // Blank text doesn't count as a reason. Without codes and with '  ' as text, a list [A, B]
  // suggests A; an empty list gives [], which confirm refuses.
  return isNotBlank(statusReasonCodeText) ? statusReasonCodeText : first ? [mapToStatusReasonCode(first)] : [];
}

/** Cancels a planned visit; gives a cancelled one another reason, or plans it again. */
export const CancelVisitContainer = ({ route }: ScreenProps<'CancelVisit'>) => {
  // The version is the lowest one this screen accepts. With 5 in the route and 4 in the store, the
  // visit counts as absent until a newer one arrives; the default 0 sets no such demand for
  // ordinary versions.
  const { visitResourceId, navigationAction, version = 0 } = route.params;
  const { t } = useTranslation();
  const { container } = useStyles();
  const dispatch = useAppDispatch();
  const leave = useLeave();
  const isRefreshing = useRefreshedVisit(visitResourceId);
  const storedVisit = useAppSelector(state => selectVisit(state, { visitResourceId }));
  const statusReasons = useAppSelector(selectEncounterStatusReasons);
  // Stays undefined until the nurse picks or types something. The suggested reason alone is
  // therefore no unsaved change, and the form guard below relies on that.
  const [chosenReason, setChosenReason] = useState<VisitCancellation['reason']>();
  const [showEnterReasonError, setShowEnterReasonError] = useState(false);
  // Holds the action for the buttons and the visit from before the request. It is cleared only
  // after a failure.
  const [running, setRunning] = useState<{ action: CancelVisitAction; visit: Visit }>();
  // While a change is being saved, and until the screen has closed, the visit is shown as it was.
  const visit = running?.visit ?? (storedVisit && storedVisit.version < version ? undefined : storedVisit);
  // Only undefined falls back to the suggestion. An empty string is a choice too, so emptying the
  // text doesn't bring the suggestion back.
  const reason = chosenReason ?? findReason(visit, statusReasons);
  const goBack = useFormGuard(() => chosenReason !== undefined, leave);

  // From the list. A planned visit is cancelled from its own screen, which lies below.
  const isCancelled = navigationAction === undefined;
  // While a request runs, the hook is given the held visit, so the status change made by this
  // screen itself doesn't look like news from elsewhere.
  const hasEnded = useEndOnNewStatus(visit, isCancelled ? VisitStatus.CANCELLED : VisitStatus.PLANNED, !isCancelled);

  // A visit that has ended shows the spinner, as does one that is still being fetched. "Not found"
  // appears only when there is no visit and no refresh under way.
  if (!visit || hasEnded) {
    return isRefreshing || visit ? (
      <View style={container.container}>
        <LogoHeader canGoBack onBack={goBack} />
        <Spinner />
      </View>
    ) : (
      <EmptyNotFoundContent messageKey="visitDetailScreen.visitNotFound" onBackButtonToggle={goBack} />
    );
  }

  const run = (
    action: CancelVisitAction,
    change: () => Promise<Visit>,
    event: AnalyticsActions,
    errorKey: ErrorMessageKey,
  ) =>
    whileSaving(async () => {
      // Has to come before the request: the store may be updated before the promise resolves, and
      // the screen would then show the new status while it closes.
      setRunning({ action, visit });
      try {
        await change();
      } catch (failure) {
        showErrorResponseMessage(errorKey, failure);
        // Enables the buttons again and returns to the stored visit. The chosen reason is kept, so
        // the nurse can try again.
        setRunning(undefined);
        return;
      }
      MatomoTracker.trackEvent(AnalyticsCategories.VISIT, event);
      // This screen closes first, and then the action from the route deals with the visit's own
      // screen beneath it. From the list there is no such action.
      leave();
      navigationAction?.();
    });

  const confirm = () => {
    // The two forms of a reason are empty in different ways: text when it is blank, codes when
    // there are none.
    if (typeof reason === 'string' ? isBlank(reason) : reason.length === 0) {
      // When the list of reasons is missing, nothing is selected yet: this selects the nurse's own text.
      setChosenReason('');
      setShowEnterReasonError(true);
      return;
    }
    void run(
      CancelVisitAction.CONFIRMING_REASON,
      () => dispatch(cancelVisit({ visit, reason })).unwrap(),
      isCancelled ? AnalyticsActions.UPDATE_CANCEL_VISIT_REASON : AnalyticsActions.CANCEL_VISIT,
      ErrorMessageKey.CANCEL_VISIT,
    );
  };
  // Needs no reason, so a half-finished choice neither blocks the reset nor is sent with it.
  const reset = () =>
    void run(
      CancelVisitAction.RESETTING_VISIT,
      () => dispatch(resetVisit(visit)).unwrap(),
      AnalyticsActions.RESET_VISIT,
      ErrorMessageKey.RESET_VISIT,
    );

  return (
    <PatientPage
      patientResourceId={visit.patient.resourceId}
      title={t('cancelVisitScreen.reasonOfCancel')}
      onBack={goBack}
    >
      <VisitNews visit={visit} />
      <CancelVisit
        reason={reason}
        onReasonChanged={setChosenReason}
        statusReasons={statusReasons}
        showEnterReasonError={showEnterReasonError}
        action={running?.action ?? CancelVisitAction.NONE}
        canReset={isCancelled}
        onConfirm={confirm}
        onReset={reset}
      />
    </PatientPage>
  );
};
