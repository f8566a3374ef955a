import { openDialog } from '#/device/dialogs';
import type { DialogButton } from '#/device/dialogs.types';
import { i18n } from '#/localisation/i18n';
import { showUnlocked } from './feedbackLock';

interface AlertOptions {
  /** For questions of the lock screens, which are answered without the PIN. */
  showsOnLockScreen?: boolean;
}

interface Question {
  onConfirm: () => void;
  onCancel?: () => void;
  /** An empty text hides the title; without a title, the default one is shown. */
  title?: string;
  message?: string;
}

interface QuestionWithConfirmButton extends Question, AlertOptions {
  confirmButtonMessage?: string;
}

/** Only a press on a button closes the alert. While the app is locked, only questions of the lock screens are shown. */
export const showAlertWithButtons = (
  title: string,
  message: string | undefined,
  buttons: DialogButton[],
  { showsOnLockScreen = false }: AlertOptions = {},
): void => {
  const show = () => openDialog({ title, message, buttons: buttons.length > 0 ? buttons : [{ text: i18n.t('ok') }] });
  if (showsOnLockScreen) {
    show();
  } else {
    showUnlocked(show);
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
