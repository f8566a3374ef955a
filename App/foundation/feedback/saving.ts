import { hideFlashMessage } from '#/device/flashMessages';

/** The running save. */
let running: object | undefined;
const listeners = new Set<() => void>();

const setRunning = (next?: object): void => {
  running = next;
  listeners.forEach(listener => listener());
};

/** Returns whether the app is saving what the nurse has pressed. It then takes no other press: see `SavingLayer`. */
export const isSaving = (): boolean => running !== undefined;

export const subscribeToSaving = (listener: () => void): (() => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

/** Call this when the nurse signs out: her save must not block the next nurse. */
export const dropSaving = (): void => setRunning();

/**
 * Saves or deletes what the nurse has pressed. `save` includes all that follows from the press, such as closing the
 * form. A second press is ignored.
 */
export async function whileSaving(save: () => Promise<unknown>): Promise<void> {
  if (isSaving()) {
    return;
  }
  // A message about the previous attempt would look like the result of this one.
  hideFlashMessage();
  const run = {};
  setRunning(run);
  try {
    await save();
  } finally {
    if (running === run) {
      setRunning();
    }
  }
}
