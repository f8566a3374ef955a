import { openDialog } from '#/device/dialogs';
import type { DialogButton } from '#/device/dialogs.types';
import { i18n } from '#/localisation/i18n';

interface Question {
  onConfirm: () => void;
  onCancel?: () => void;
  /** An empty text shows no title; without one the usual title is shown. */
  title?: string;
  message?: string;
}

interface QuestionWithConfirmButton extends Question {
  confirmButtonMessage?: string;
}

let isAppLocked = false;

/** To be told of every change of the app lock. */
export const setAlertsLocked = (isLocked: boolean): void => {
  isAppLocked = isLocked;
};

/**
 * Nothing but a press on a button closes it. The first button is the one that does no harm: a question that was open
 * when the app locked stays in reach of whoever holds the phone, and gets that answer whichever button is pressed.
 */
export const showAlertWithButtons = (title: string, message: string | undefined, buttons: DialogButton[]): void => {
  const [safest = { text: i18n.t('ok') }, ...others] = buttons;
  const wasLocked = isAppLocked;
  openDialog({
    title,
    message,
    buttons: [safest, ...others].map(button => ({
      ...button,
      onPress: () => (isAppLocked && !wasLocked ? safest : button).onPress?.(),
    })),
  });
};

export const showDiscardChangesAlert = ({ onConfirm, onCancel, title, message }: Question): void =>
  showAlertWithButtons(title ?? i18n.t('discardChangesAlert.continueWithoutSavingTitle'), message, [
    { text: i18n.t('discardChangesAlert.continueWithoutSavingCancel'), onPress: onCancel },
    { text: i18n.t('ok'), onPress: onConfirm },
  ]);

export const showDestructiveAlert = (question: QuestionWithConfirmButton): void =>
  showAlertWithButtons(question.title ?? i18n.t('destructiveAlert.title'), question.message, [
    { text: i18n.t('cancel'), onPress: question.onCancel },
    {
      text: question.confirmButtonMessage ?? i18n.t('destructiveAlert.confirmButtonMessage'),
      onPress: question.onConfirm,
      style: 'destructive',
    },
  ]);

export const showConfirmAlert = (question: QuestionWithConfirmButton): void =>
  showAlertWithButtons(question.title ?? i18n.t('confirmAlert.title'), question.message, [
    { text: i18n.t('cancel'), onPress: question.onCancel },
    { text: question.confirmButtonMessage ?? i18n.t('confirmAlert.confirmButtonMessage'), onPress: question.onConfirm },
  ]);
