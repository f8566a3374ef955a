import { openDialog } from '#/device/dialogs';
import type { DialogButton } from '#/device/dialogs.types';
import { i18n } from '#/localisation/i18n';
import { getFeedbackSignIn, isFeedbackLocked, showUnlocked } from './feedbackLock';

interface AlertOptions {
  /** The lock screens' own question: it is answered without the PIN. */
  showsOnLockScreen?: boolean;
}

interface Question {
  onConfirm: () => void;
  onCancel?: () => void;
  /** An empty text shows no title; without one the usual title is shown. */
  title?: string;
  message?: string;
}

interface QuestionWithConfirmButton extends Question, AlertOptions {
  confirmButtonMessage?: string;
}

/**
 * Nothing but a press on a button closes it. While the app is locked only the lock screens' own questions can be
 * answered. The phone can't take back one that is open already: a press then decides nothing, and it is asked again
 * after the PIN.
 */
export const showAlertWithButtons = (
  title: string,
  message: string | undefined,
  buttons: DialogButton[],
  { showsOnLockScreen = false }: AlertOptions = {},
): void => {
  const isOfLock = showsOnLockScreen && isFeedbackLocked();
  const signIn = getFeedbackSignIn();
  const ask = () =>
    openDialog({
      title,
      message,
      buttons: (buttons.length > 0 ? buttons : [{ text: i18n.t('ok') }]).map(button => ({
        ...button,
        onPress: () => {
          if (isFeedbackLocked() && !isOfLock) {
            showUnlocked(ask);
          } else if (getFeedbackSignIn() === signIn) {
            button.onPress?.();
          }
        },
      })),
    });
  if (isOfLock) {
    ask();
  } else {
    showUnlocked(ask);
  }
};

export const showDiscardChangesAlert = ({ onConfirm, onCancel, title, message }: Question): void =>
  showAlertWithButtons(title ?? i18n.t('discardChangesAlert.continueWithoutSavingTitle'), message, [
    { text: i18n.t('discardChangesAlert.continueWithoutSavingCancel'), onPress: onCancel },
    { text: i18n.t('ok'), onPress: onConfirm, style: 'destructive' },
  ]);

export const showDestructiveAlert = (question: QuestionWithConfirmButton): void =>
  showAlertWithButtons(
    question.title ?? i18n.t('destructiveAlert.title'),
    question.message,
    [
      { text: i18n.t('cancel'), onPress: question.onCancel },
      {
        text: question.confirmButtonMessage ?? i18n.t('destructiveAlert.confirmButtonMessage'),
        onPress: question.onConfirm,
        style: 'destructive',
      },
    ],
    question,
  );

export const showConfirmAlert = (question: QuestionWithConfirmButton): void =>
  showAlertWithButtons(
    question.title ?? i18n.t('confirmAlert.title'),
    question.message,
    [
      { text: i18n.t('cancel'), onPress: question.onCancel },
      {
        text: question.confirmButtonMessage ?? i18n.t('confirmAlert.confirmButtonMessage'),
        onPress: question.onConfirm,
      },
    ],
    question,
  );
