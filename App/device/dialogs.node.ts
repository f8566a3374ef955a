import { answerDialog, getOpenDialog } from './dialogStore';

export { getOpenDialog, openDialog, closeDialogs } from './dialogStore';

/** Presses a button of the open dialog, for tests. */
export const pressDialogButton = (text: string): void => {
  const dialog = getOpenDialog();
  const button = dialog?.buttons.find(candidate => candidate.text === text);
  if (!dialog || !button) {
    throw new Error(`No open dialog has a button "${text}"`);
  }
  answerDialog(dialog.id, button);
};
