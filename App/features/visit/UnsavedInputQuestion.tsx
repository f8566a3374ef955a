import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useReducer, useRef, useState, type RefObject } from 'react';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { keepInput } from '#/data/keptForms/keptFormsSlice';
import type { FailedQueueEntry } from '#/data/outbox/queueObject';
import { failureDismissed } from '#/data/outbox/syncActions';
import { selectEarlierDraft, selectUnfinishedForm, selectRefusedInput } from '#/data/workList/visitSelectors';
import { keepDraft } from '#/data/workList/visitSlice';
import type { DialogButton } from '#/device/dialogs.types';
import { hideFlashMessage } from '#/device/flashMessages';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorTitle } from '#/foundation/feedback/getErrorMessage';
import type { Visit } from '#/foundation/records/Visit';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { i18n } from '#/localisation/i18n';
import { useIsMounted } from '#/ui/components/useIsMounted';
import { useIsSaving } from '#/ui/components/useIsSaving';
import type { createDraftWriter } from './createDraftWriter';
import { keepRefusedInput } from './keepRefusedInput';
import type { FindForm } from './FormFinder';
import { describeExecution, describeNews } from './describeNews';
import { tellNewStatus } from './tellNewStatus';

interface Props {
  visit: Visit;
  /** The visit that the nurse's input is based on. */
  known: Visit;
  hasChanges: () => boolean;
  writer: ReturnType<typeof createDraftWriter>;
  findForm: RefObject<FindForm | null>;
  /** Shows the visit without the input in its form. */
  onDiscard: () => void;
  /** Plans the visit again, and keeps the input. */
  onReplan: () => Promise<void>;
  onClose: () => void;
}

/** Says what the nurse entered at an earlier time, and what colleagues have done with the visit since. */
function describeEarlier(visit: Visit, before: Visit, since?: string, executedAt?: string): string[] {
  const day = DateFormatter.formatToReadableDay(executedAt ?? since);
  const isExecuted = VisitUtil.isVisitPlanned(before) && VisitUtil.isVisitExecuted(visit);
  return [
    executedAt
      ? i18n.t('unsavedInput.executedOn', { day, time: DateUtil.getTimeFromDateTimeString(executedAt) })
      : i18n.t('unsavedInput.enteredOn', { day }),
    ...describeNews(visit, before),
    i18n.t(isExecuted ? 'unsavedInput.keepBoth' : 'unsavedInput.keepEarlier'),
  ];
}

function describeRefused(visit: Visit, { queueObject, entered }: FailedQueueEntry): string[] {
  const before = queueObject.originally as Visit;
  const executedAt = VisitUtil.isVisitPlanned(before) ? entered?.executionDateTime : undefined;
  return describeEarlier(visit, before, queueObject.timestamp, executedAt);
}

/**
 * Asks the nurse whether to keep what she hasn't saved: what the server has refused, what she entered on another day,
 * what she entered while a colleague has executed the visit, and a form that ended without her closing it. A cancelled
 * visit can only be planned again or closed. Render it after the form, which must have taken over the new visit.
 */
export const UnsavedInputQuestion = ({
  visit,
  known,
  hasChanges,
  writer,
  findForm,
  onDiscard,
  onReplan,
  onClose,
}: Props) => {
  const { dispatch, getState } = useAppStore();
  const { resourceId, status } = visit;
  const refused = useAppSelector(state => selectRefusedInput(state, resourceId));
  const earlier = useAppSelector(state => selectEarlierDraft(state, resourceId));
  // Not what she is entering at midnight.
  const [openedEarlier] = useState(earlier !== undefined);
  const isEarlier = openedEarlier && earlier !== undefined;
  // Those that she wants to continue, and whether she was online: some open only then, so she is asked again once she is.
  // If one didn't open for another reason, she is asked again when the visit opens again.
  const [continued, setContinued] = useState<Record<string, boolean>>({});
  const isOnline = useAppSelector(selectCanPerformOnline);
  const answered = Object.keys(continued).filter(form => continued[form] || !isOnline);
  const unfinished = useAppSelector(state => selectUnfinishedForm(state, resourceId, answered));
  const navigation = useNavigation();
  const knownStatus = useRef(((refused?.queueObject.originally ?? known) as Visit).status);
  const isMounted = useIsMounted();
  const isAsking = useRef(false);
  // After each answer, there may be another question.
  const [answers, countAnswer] = useReducer((count: number) => count + 1, 0);

  const continueAsking = () => {
    isAsking.current = false;
    countAnswer();
  };

  const ask = (texts: string[], keep: () => unknown, discard: () => void, keepText = i18n.t('unsavedInput.keep')) => {
    const answer = async (carryOut: () => unknown) => {
      // By now, a card may have opened another visit. She is then asked again when this one opens.
      if (isMounted.current) {
        await carryOut();
        continueAsking();
      }
    };
    isAsking.current = true;
    // The question tells more than the message of the refusal.
    hideFlashMessage();
    showAlertWithButtons(getErrorTitle(ErrorMessageKey.VISIT_REFUSED), texts.join(' '), [
      { text: i18n.t('unsavedInput.discard'), onPress: () => void answer(discard), style: 'destructive' },
      { text: keepText, onPress: () => void answer(keep) },
    ]);
  };

  const tell = useEffectEvent(() => {
    if (isAsking.current || !navigation.isFocused()) {
      return;
    }
    if (VisitUtil.isVisitCancelled(visit)) {
      isAsking.current = true;
      const hasEntered = refused || unfinished || hasChanges();
      const close: DialogButton = {
        text: i18n.t('multiSelect.close'),
        onPress: onClose,
        style: hasChanges() ? 'destructive' : 'default',
      };
      const replan: DialogButton = {
        text: i18n.t('cancelVisitScreen.resetVisit'),
        onPress: () => void onReplan().then(continueAsking),
        // The office's reason would be gone.
        style: hasEntered ? 'default' : 'destructive',
      };
      showAlertWithButtons(
        i18n.t('unsavedInput.cancelled'),
        i18n.t('unsavedInput.cancelledMeanwhile'),
        hasEntered ? [close, replan] : [replan, close],
      );
      return;
    }
    const isNews = VisitUtil.isVisitPlanned({ status: knownStatus.current }) && !VisitUtil.isVisitPlanned(visit);
    knownStatus.current = status;
    if (refused && VisitUtil.canSaveAgain(visit)) {
      ask(
        describeRefused(visit, refused),
        () => dispatch(keepRefusedInput(refused, writer)),
        () => dispatch(failureDismissed(refused.queueObject.id)),
      );
    } else if (isEarlier && VisitUtil.canSaveAgain(visit)) {
      const draft = { since: DateFormatter.formatIsoNow() };
      ask(
        describeEarlier(visit, known, earlier.since),
        () => dispatch(keepDraft({ visitResourceId: resourceId, draft })),
        onDiscard,
      );
    } else if (isNews && hasChanges()) {
      ask([describeExecution(visit), i18n.t('unsavedInput.keepBoth')], () => undefined, onDiscard);
    } else if (unfinished) {
      const { form, since } = unfinished;
      const { name } = findForm.current!(form);
      const text = DateUtil.isToday(since) ? 'unsavedInput.unfinished' : 'unsavedInput.unfinishedOn';
      const question = i18n.t(text, { name, day: DateFormatter.formatToReadableDay(since) });
      ask(
        isNews ? [describeExecution(visit), question] : [question],
        () => {
          setContinued({ ...continued, [form]: selectCanPerformOnline(getState()) });
          findForm.current!(form).open();
        },
        () => dispatch(keepInput({ form, visitResourceId: resourceId })),
        i18n.t('unsavedInput.continue'),
      );
    } else if (isNews) {
      tellNewStatus(visit);
    }
  });
  // Not while another screen covers the visit: she may be cancelling it herself there.
  const isFocused = useIsFocused();
  const canTell = !useIsSaving() && isFocused;
  const refusedId = refused?.queueObject.id;
  useEffect(() => {
    if (canTell) {
      tell();
    }
  }, [canTell, status, refusedId, isEarlier, unfinished, answers]);
  return null;
};
