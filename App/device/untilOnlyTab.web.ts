import { i18n } from '#/localisation/i18n';

import { closeDialogs, openDialog } from './dialogs';

/** A page that was loaded anew waits this long at most for its former self to end. */
const RELOAD_MS = 1000;

/** Resolves with the lock, which this page holds until it ends. */
const takeLock = () =>
  new Promise<void>(resolve => {
    const hold = () => {
      if (document.hidden) {
        // A tab that is loaded anew in front of this one needs it more.
        document.addEventListener('visibilitychange', request, { once: true });
        return undefined;
      }
      resolve();
      return new Promise<void>(release => window.addEventListener('pagehide', () => release()));
    };
    // Where the connection isn't secure, a browser has no locks.
    const request = () => void (navigator.locks?.request('visitra', hold) ?? hold());
    request();
  });

async function wait(): Promise<void> {
  const explaining = setTimeout(
    () =>
      openDialog({
        title: i18n.t('errorMessages.openInAnotherTab.title'),
        message: i18n.t('errorMessages.openInAnotherTab.message'),
        buttons: [],
      }),
    RELOAD_MS,
  );
  await takeLock();
  clearTimeout(explaining);
  closeDialogs();
}

let waiting: Promise<void> | undefined;

/** Waits until the app isn't open in another tab: each would overwrite what the other has stored. */
export const untilOnlyTab = (): Promise<void> => (waiting ??= wait());
