import { openDialog, takeBackDialogs } from '#/device/dialogs';

let isLocked = false;
let waiting: (() => void)[] = [];
let signIn = 0;

export const isFeedbackLocked = (): boolean => isLocked;

/** Another number once the nurse has left. */
export const getFeedbackSignIn = (): number => signIn;

/** Shows something now, or once the nurse has entered her PIN. */
export const showUnlocked = (show: () => void): void => {
  if (isLocked) {
    waiting.push(show);
  } else {
    show();
  }
};

/** To be called when the app locks: what isn't the lock screens' own waits until `releaseFeedback`. */
export const lockFeedback = (): void => {
  isLocked = true;
  waiting.push(...takeBackDialogs().map(dialog => () => openDialog(dialog)));
};

export const releaseFeedback = (): void => {
  isLocked = false;
  waiting.splice(0).forEach(show => show());
};

/** The nurse has left: nobody else is to read or answer what was meant for her. */
export const dropFeedback = (): void => {
  isLocked = false;
  waiting = [];
  signIn += 1;
};
