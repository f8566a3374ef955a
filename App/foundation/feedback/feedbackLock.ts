import { openDialog, closeDialogs } from '#/device/dialogs';
import { hideFlashMessage } from '#/device/flashMessages';
import { dropSaving } from './saving';

let isLocked = false;
let waiting: (() => void)[] = [];

export const isFeedbackLocked = (): boolean => isLocked;

/** Calls `show` now, or once the nurse has entered her PIN. */
export const showUnlocked = (show: () => void): void => {
  if (isLocked) {
    waiting.push(show);
  } else {
    show();
  }
};

/** Call this when the app locks: alerts and later messages then wait for `releaseFeedback`. */
export const lockFeedback = (): void => {
  isLocked = true;
  hideFlashMessage();
  waiting.push(...closeDialogs().map(dialog => () => openDialog(dialog)));
};

export const releaseFeedback = (): void => {
  isLocked = false;
  waiting.splice(0).forEach(show => show());
};

/** Call this when the nurse signs out, whose messages the next one must not see or answer, and when a new day begins. */
export const dropFeedback = (): void => {
  isLocked = false;
  waiting = [];
  closeDialogs();
  dropSaving();
};
