import type { Dialog, DialogButton } from './dialogs.types';
import { reportUserActivity } from './userActivity';

interface OpenDialog extends Dialog {
  id: number;
}

let dialogs: readonly OpenDialog[] = [];
let lastId = 0;
const listeners = new Set<() => void>();

const update = (next: readonly OpenDialog[]): void => {
  dialogs = next;
  listeners.forEach(listener => listener());
};

export const openDialog = (dialog: Dialog): void => {
  lastId += 1;
  update([...dialogs, { ...dialog, id: lastId }]);
};

/** Closes the dialog before the action runs, since that may open the next one. */
export const answerDialog = (id: number, button: DialogButton): void => {
  // A second press on a closing dialog must not run the action again.
  if (!dialogs.some(dialog => dialog.id === id)) {
    return;
  }
  // On Android, a dialog is a window of its own: `TouchWatch` doesn't see this press.
  reportUserActivity();
  update(dialogs.filter(dialog => dialog.id !== id));
  button.onPress?.();
};

/** Closes all dialogs without running an action, and returns them. */
export const closeDialogs = (): readonly Dialog[] => {
  const taken = dialogs;
  update([]);
  return taken;
};

/** The dialog on top. */
export const getOpenDialog = (): OpenDialog | undefined => dialogs.at(-1);

export const subscribeToDialogs = (listener: () => void): (() => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};
