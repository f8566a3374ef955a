/*
 * Opens one visit of the worklist and guards the nurse's unsaved input when she goes to another
 * visit or leaves. The outer component holds the params of the visit on screen. When the route
 * names another visit, it hands those params down as pending, and the inner component switches at
 * once or after a question if there is input. The inner component joins the stored visit, its
 * draft and the copy in `VisitContext` for the tab view. A switch or a restart changes the key,
 * which drops the local state below it.
 */
import { useContext, useEffect, useEffectEvent, useMemo, useState, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '#/core/navigation/routes';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { resetEidData } from '#/data/eid/eidSlice';
import { selectDay } from '#/data/workList/visitSelectors';
import { selectVisit } from '#/data/workList/workListSelectors';
import { useColors } from '#/foundation/theme/useColors';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { MinimizedPatientHeader } from '#/ui/components/MinimizedPatientHeader';
import { Spinner } from '#/ui/components/Spinner';
import { useIsMounted } from '#/ui/components/useIsMounted';
import { useFormGuard } from '#/ui/forms/useFormGuard';
import { DetailTabView } from '#/features/patient/DetailTabView';
import { EmptyNotFoundContent } from '#/features/patient/EmptyNotFoundContent';
import { useSelectedPatient } from '#/features/context/PatientContext';
import { VisitContext } from '#/features/context/VisitContext';
import { askToDiscardVisit } from './askToDiscardVisit';
import { useVisitDraft } from './useVisitDraft';
import { useRefreshedVisit } from './useRefreshedVisit';

type Props = ScreenProps<'VisitDetail'>;
type Params = Props['route']['params'];

interface OpenVisit extends Pick<Props, 'navigation'> {
  params: Params;
  /** Another visit that was navigated to while this one is open. */
  next?: Params;
  onNext: (next: Params) => void;
  /** Remounts the screen. */
  onRestart: () => void;
}

const VisitDetail = ({ navigation, params, next, onNext, onRestart }: OpenVisit) => {
  const { visitResourceId, date, identityValidation } = params;
  const dispatch = useAppDispatch();
  const colors = useColors();
  const { visit: openVisit, setVisit, hasLinkedItems } = useContext(VisitContext);
  const isRefreshing = useRefreshedVisit(visitResourceId);
  const storedVisit = useAppSelector(state => selectVisit(state, { visitResourceId }));
  // When the open visit is removed from the worklist, its last copy is kept, so that the nurse's input isn't lost.
  const visit = storedVisit ?? (openVisit?.resourceId === visitResourceId ? openVisit : undefined);
  const day = useAppSelector(state => visit && selectDay(state, visit));
  const patient = visit?.patient;
  const patientResourceId = patient?.resourceId;
  const visitDraft = useVisitDraft(visitResourceId, onRestart);
  const isMounted = useIsMounted();

  // Nothing is written when the visit drops out of the store: the context then still holds the
  // last copy, which is the fallback for `visit` above.
  useEffect(() => {
    if (storedVisit) {
      setVisit(storedVisit);
    }
  }, [storedVisit, setVisit]);
  // On a switch, React runs this cleanup before the effects of the newly mounted screen, so it
  // can't erase the copy of the next visit.
  useEffect(() => () => setVisit(undefined), [setVisit]);
  useSelectedPatient(patientResourceId);

  const { asksFirst, writer } = visitDraft;
  // Memoized, as is all that follows from it: otherwise each render of this screen would render the whole visit again.
  const hasChanges = useCallback(() => writer.hasChanges() || hasLinkedItems, [writer, hasLinkedItems]);
  const askToDiscard = useMemo(() => askToDiscardVisit(patient), [patient]);

  // An effect event, so that it sees the current `hasChanges` while the effect below depends on
  // `next` alone. With `hasChanges` as a dependency, linking an item could ask the same question
  // again.
  const openNext = useEffectEvent((other: Params) => {
    if (hasChanges()) {
      // The route's params already name the other visit.
      const stay = () => navigation.setParams({ visitResourceId, date, identityValidation });
      // Once the params name this visit again, the container passes no `next`, and choosing the
      // other visit later counts as a new request.
      askToDiscard({ onConfirm: () => onNext(other), onCancel: stay });
    } else {
      onNext(other);
    }
  });
  useEffect(() => {
    if (next) {
      openNext(next);
    }
  }, [next]);

  const leave = useCallback(() => {
    dispatch(resetEidData());
    navigation.popToTop();
  }, [dispatch, navigation]);
  const goBack = useFormGuard(hasChanges, leave, askToDiscard);
  const finish = useCallback(() => {
    // If the nurse has already left, this would close the visit that she opened since, which has the same route.
    if (isMounted.current) {
      leave();
    }
  }, [isMounted, leave]);

  // A draft that `asksFirst` waits for the refreshed visit, even when a stored copy could be shown
  // already. The hooks must all stay above this early return.
  if (!visit || !patientResourceId || (isRefreshing && asksFirst)) {
    return isRefreshing ? (
      <View style={[styles.page, { backgroundColor: colors.background }]}>
        <LogoHeader canGoBack onBack={goBack} />
        <Spinner />
      </View>
    ) : (
      <EmptyNotFoundContent messageKey="visitDetailScreen.visitNotFound" onBackButtonToggle={goBack} />
    );
  }
  return (
    <View style={[styles.page, { backgroundColor: colors.background }]}>
      <MinimizedPatientHeader patientResourceId={patientResourceId} visitDate={day} onLeftIconToggle={goBack} />
      <DetailTabView
        patientResourceId={patientResourceId}
        visit={visit}
        day={day}
        identityValidation={identityValidation}
        onBack={finish}
        visitDraft={visitDraft}
      />
    </View>
  );
};

/** Navigating to another visit remounts the screen, after asking about unsaved changes. */
export const VisitDetailContainer = ({ navigation, route: { params } }: Props) => {
  const [shown, setShown] = useState(params);
  const [restarts, setRestarts] = useState(0);
  const isSame = params.visitResourceId === shown.visitResourceId;
  // Setting state during render makes React render again at once; by then both are the same
  // object, so it stops. New params for the same visit, such as a fresh identity check, thus
  // arrive under an unchanged key, without a remount.
  if (isSame && params !== shown) {
    setShown(params);
  }
  // Visit 7 has key `7.0`, and `7.1` after a restart. Going on to visit 8 gives `8.1`: the count
  // isn't reset, as the key only has to differ from the previous one.
  return (
    <VisitDetail
      key={`${shown.visitResourceId}.${restarts}`}
      navigation={navigation}
      params={shown}
      next={isSame ? undefined : params}
      onNext={setShown}
      onRestart={() => setRestarts(count => count + 1)}
    />
  );
};

const styles = StyleSheet.create({ page: { flex: 1 } });
