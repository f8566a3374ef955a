import { openDialog } from '../../device/dialogs';
import type { DialogButton } from '../../device/dialogs.types';
import { i18n } from '../../localisation/i18n';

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

/** Nothing but a press on a button closes it. */
export const showAlertWithButtons = (title: string, message: string | undefined, buttons: DialogButton[]): void =>
  openDialog({ title, message, buttons: buttons.length > 0 ? buttons : [{ text: i18n.t('ok') }] });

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
