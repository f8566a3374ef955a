import { useContext, useEffect, useRef, useEffectEvent, useState, useCallback } from 'react';
import type { EventArg, NavigationAction } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '#/core/navigation/routes';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { resetEidData } from '#/data/eid/eidSlice';
import { selectMergingVisit, selectVisit } from '#/data/workList/workListSelectors';
import { showDestructiveAlert } from '#/foundation/feedback/alerts';
import { useColors } from '#/foundation/theme/useColors';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { MinimizedPatientHeader } from '#/ui/components/MinimizedPatientHeader';
import { Spinner } from '#/ui/components/Spinner';
import { useIsOpen } from '#/ui/components/useIsOpen';
import { DetailTabView } from '#/features/patient/DetailTabView';
import { EmptyNotFoundContent } from '#/features/patient/EmptyNotFoundContent';
import { useSelectedPatient } from '#/features/context/PatientContext';
import { VisitContext } from '#/features/context/VisitContext';
import { useOvertakenDraft, useVisitDraft } from './useVisitDraft';
import { useRefreshedVisit } from './useRefreshedVisit';

type Props = ScreenProps<'VisitDetail'>;
type Params = Props['route']['params'];

interface OpenVisit extends Pick<Props, 'navigation'> {
  params: Params;
  /** Another visit that something else in the app wants to open here. */
  next?: Params;
  onNext: (next: Params) => void;
  /** Opens the visit anew, without what was entered. */
  onRestart: () => void;
}

const VisitDetail = ({ navigation, params, next, onNext, onRestart }: OpenVisit) => {
  const { visitResourceId, date, identityValidation } = params;
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const colors = useColors();
  const { visit: openVisit, setVisit, hasLinkedItems } = useContext(VisitContext);
  const isMerging = useAppSelector(selectMergingVisit);
  const isRefreshing = useRefreshedVisit(visitResourceId);
  const storedVisit = useAppSelector(state => selectVisit(state, { visitResourceId, date }));
  // A visit that leaves the worklist while it is open stays here, with what the nurse has entered.
  const visit = storedVisit ?? (openVisit?.resourceId === visitResourceId ? openVisit : undefined);
  const patientResourceId = visit?.patient.resourceId;
  const visitDraft = useVisitDraft(visitResourceId);
  const isFinished = useRef(false);
  const isOpen = useIsOpen();

  useEffect(() => {
    if (storedVisit) {
      setVisit(storedVisit);
    }
  }, [storedVisit, setVisit]);
  useEffect(() => () => setVisit(undefined), [setVisit]);
  const isOvertaken = useOvertakenDraft(visitResourceId);
  const restart = useEffectEvent(onRestart);
  useEffect(() => {
    if (isOvertaken) {
      restart();
    }
  }, [isOvertaken]);
  useSelectedPatient(patientResourceId);

  const hasChanges = () => !isFinished.current && !isMerging && (visitDraft.writer.hasChanges() || hasLinkedItems);
  const askToDiscard = (onConfirm: () => void, onCancel?: () => void) =>
    showDestructiveAlert({
      title: t('visitUnsavedChangesAlert.title'),
      message: t('visitUnsavedChangesAlert.message'),
      confirmButtonMessage: t('visitUnsavedChangesAlert.confirmButtonMessage'),
      onConfirm,
      onCancel,
    });

  const guardRemoval = useEffectEvent((event: EventArg<'beforeRemove', true, { action: NavigationAction }>) => {
    const { action } = event.data;
    if (hasChanges() && action.type !== 'RESET') {
      event.preventDefault();
      askToDiscard(() => navigation.dispatch(action));
    }
  });
  useEffect(() => navigation.addListener('beforeRemove', event => guardRemoval(event)), [navigation]);

  const makeWay = useEffectEvent((other: Params) => {
    if (hasChanges()) {
      // The route names the other visit already: staying here takes that back.
      const stay = () => navigation.setParams({ visitResourceId, date, identityValidation });
      askToDiscard(() => onNext(other), stay);
    } else {
      onNext(other);
    }
  });
  useEffect(() => {
    if (next) {
      makeWay(next);
    }
  }, [next]);

  const leave = useCallback(() => {
    dispatch(resetEidData());
    navigation.popToTop();
  }, [dispatch, navigation]);
  // These two keep their identity: the whole visit would be drawn again with each change of this screen.
  const goBack = useCallback(() => {
    if (!isMerging) {
      leave();
    }
  }, [isMerging, leave]);
  const finish = useCallback(() => {
    isFinished.current = true;
    // The nurse may have left before the answer came: what she has opened since then stays.
    if (isOpen.current) {
      leave();
    }
  }, [isOpen, leave]);

  if (!visit || !patientResourceId) {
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
      <MinimizedPatientHeader
        patientResourceId={patientResourceId}
        visitDate={visit.date}
        disableLeftIcon={isMerging}
        onLeftIconToggle={goBack}
      />
      <DetailTabView
        patientResourceId={patientResourceId}
        visit={visit}
        identityValidation={identityValidation}
        onBack={finish}
        visitDraft={visitDraft}
      />
    </View>
  );
};

/** Another visit starts anew, with nothing of the one before, once the nurse has let go of what she entered there. */
export const VisitDetailContainer = ({ navigation, route: { params } }: Props) => {
  const [shown, setShown] = useState(params);
  const [restarts, setRestarts] = useState(0);
  const isSame = params.visitResourceId === shown.visitResourceId;
  if (isSame && params !== shown) {
    setShown(params);
  }
  return (
    <VisitDetail
      key={`${shown.visitResourceId}.${restarts}`}
      navigation={navigation}
      params={shown}
      next={isSame ? undefined : params}
      onNext={setShown}
      onRestart={() => setRestarts(restarts + 1)}
    />
  );
};

const styles = StyleSheet.create({ page: { flex: 1 } });
