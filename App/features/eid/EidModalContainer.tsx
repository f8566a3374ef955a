import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { setEidProgress } from '#/data/eid/eidActions';
import { updateEidPatient } from '#/data/eid/eidAsyncThunks';
import {
  selectEidData,
  selectEidPhotoError,
  selectEidProgress,
  selectReaderState,
  selectShowEidInfoMatchesAlert,
  selectShowErrorReadingCardModal,
  selectShowNoCardInsertedModal,
  selectUpdatePatientError,
} from '#/data/eid/eidSelectors';
import {
  resetEidData,
  setErrorReadingCardModal,
  setNoCardInsertedErrorModal,
  setShowEidInfoMatchesAlert,
} from '#/data/eid/eidSlice';
import { useEidReader } from '#/data/eid/useEidReader';
import { selectActiveVisit } from '#/data/workList/visitSelectors';
import { EidReaderModule } from '#/device/cardReader';
import { EidError } from '#/foundation/codes/EidError';
import { ReaderState } from '#/foundation/codes/ReaderState';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage, showErrorResponseMessage } from '#/foundation/feedback/messages';
import { Modal } from '#/ui/components/Modal';
import { TestIds } from '#/ui/testIds/TestIds';
import { EidNoCardInsertedModalContent } from './EidNoCardInsertedModalContent';
import { EidReadingErrorModalContent } from './EidReadingErrorModalContent';
import { explainFalseCard } from './explainFalseCard';
import { LoadingIndicatorModalContent } from './LoadingIndicatorModalContent';

type DialogName = 'LOADING_MODAL' | 'ERROR_MODAL' | 'NO_CARD_MODAL';

const REFUSALS: readonly (string | undefined)[] = [
  ErrorMessageKey.FALSE_EID,
  ErrorMessageKey.READ_EID_FUTURE,
  ErrorMessageKey.OWN_EID,
];

/**
 * Asks whether the card belongs to the visit's patient, who has no national number yet. If so, she gets the card's
 * number.
 */
function useInfoMatchesAlert() {
  const { t } = useTranslation();
  const { getState, dispatch } = useAppStore();
  const isAsked = useAppSelector(selectShowEidInfoMatchesAlert);

  const ask = useEffectEvent(() => {
    const { readingId } = getState().eid;
    const eidData = selectEidData(getState());
    const visit = selectActiveVisit(getState());
    /** By the time she answers, another card may be inserted, or another visit open. */
    const isOver = () =>
      getState().eid.readingId !== readingId || selectActiveVisit(getState())?.resourceId !== visit?.resourceId;
    const confirm = () => {
      if (isOver() || !eidData || !visit) {
        showErrorMessage({ errorKey: `${ErrorMessageKey.EID_ERRORS}.${EidError.CARD_NOT_FOUND}` });
        return;
      }
      dispatch(setShowEidInfoMatchesAlert(false));
      void dispatch(updateEidPatient({ eidData, patient: visit.patient }));
    };
    const cancel = () => {
      if (!isOver()) {
        dispatch(setShowEidInfoMatchesAlert(false));
        dispatch(setEidProgress(undefined));
      }
    };
    showAlertWithButtons(
      t('visitTabScreen.dialog.eidInfoMatches.title'),
      t('visitTabScreen.dialog.eidInfoMatches.message'),
      [
        { text: t('cancel'), onPress: cancel },
        { text: t('ok'), onPress: confirm },
      ],
    );
  });
  useEffect(() => {
    if (isAsked) {
      ask();
    }
  }, [isAsked]);
  return isAsked;
}

/** Shows the progress and the result of a card reading over any screen. */
export const EidModalContainer = () => {
  const { t } = useTranslation();
  const { dispatch, getState } = useAppStore();
  const { error, readEidCard } = useEidReader();
  const isReading = useAppSelector(selectReaderState) === ReaderState.READING;
  const progress = useAppSelector(selectEidProgress);
  const showsError = useAppSelector(selectShowErrorReadingCardModal);
  const showsNoCard = useAppSelector(selectShowNoCardInsertedModal);
  const photoError = useAppSelector(selectEidPhotoError);
  const updateError = useAppSelector(selectUpdatePatientError);
  const isAsked = useInfoMatchesAlert();

  const cancel = () => {
    EidReaderModule.cancelReadCard();
    dispatch(resetEidData());
  };

  const findDialog = (): DialogName | undefined => {
    if (isReading) {
      // The alert that asks whose card it is needs no dialog behind it.
      return isAsked ? undefined : 'LOADING_MODAL';
    }
    if (showsError) {
      return 'ERROR_MODAL';
    }
    return showsNoCard ? 'NO_CARD_MODAL' : undefined;
  };
  const dialog = findDialog();
  // Keeps the last content, so that the dialog doesn't change while it fades out.
  const [shown, setShown] = useState({ dialog, progress, error });
  if (dialog && (dialog !== shown.dialog || progress !== shown.progress || error !== shown.error)) {
    setShown({ dialog, progress, error });
  }

  const dialogs = {
    LOADING_MODAL: {
      label: t('readerState.READING'),
      content: (
        <LoadingIndicatorModalContent testID={TestIds.eid.LOADING_MODAL} text={shown.progress} onCancel={cancel} />
      ),
      close: cancel,
    },
    ERROR_MODAL: {
      label: t('eidReadingErrorModal.title'),
      content: <EidReadingErrorModalContent error={shown.error} />,
      close: () => dispatch(setErrorReadingCardModal(false)),
    },
    NO_CARD_MODAL: {
      label: t('eidNoCardInsertedModal.title'),
      content: <EidNoCardInsertedModalContent onRetry={readEidCard} />,
      close: () => dispatch(setNoCardInsertedErrorModal(false)),
    },
  };
  const { label, content, close } = dialogs[shown.dialog ?? 'LOADING_MODAL'];

  const isRefused = !dialog && REFUSALS.includes(error);
  useEffect(() => {
    if (isRefused) {
      const state = getState();
      const isFalse = error === ErrorMessageKey.FALSE_EID;
      const message = isFalse ? explainFalseCard(selectEidData(state), selectActiveVisit(state)?.patient) : undefined;
      showErrorMessage({ errorKey: error, message });
    }
  }, [isRefused, error, getState]);
  useEffect(() => {
    if (photoError) {
      showErrorResponseMessage(ErrorMessageKey.UPLOAD_PHOTO_OF_PATIENT, photoError);
    }
  }, [photoError]);
  useEffect(() => {
    if (updateError) {
      showErrorResponseMessage(ErrorMessageKey.UPDATE_PATIENT, updateError);
    }
  }, [updateError]);

  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      visible={dialog !== undefined}
      testID={shown.dialog && TestIds.eid[shown.dialog]}
      aria-label={label}
      onRequestClose={() => void close()}
    >
      {content}
    </Modal>
  );
};
