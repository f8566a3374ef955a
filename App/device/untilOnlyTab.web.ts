import { i18n } from '#/localisation/i18n';

import { closeDialogs, openDialog } from './dialogs';

/** A page that was loaded anew waits this long at most for its former self to end. */
const RELOAD_MS = 1000;

/**
 * Waits until the app isn't open in another tab: each would overwrite what the other has stored. Where the connection
 * isn't secure, a browser has no locks.
 */
export async function untilOnlyTab(): Promise<void> {
  const explaining = setTimeout(
    () =>
      openDialog({
        title: i18n.t('errorMessages.openInAnotherTab.title'),
        message: i18n.t('errorMessages.openInAnotherTab.message'),
        buttons: [],
      }),
    RELOAD_MS,
  );
  await new Promise<void>(resolve => {
    const hold = () => {
      resolve();
      return new Promise<void>(release => window.addEventListener('pagehide', () => release()));
    };
    void (navigator.locks?.request('visitra', hold) ?? hold());
  });
  clearTimeout(explaining);
  closeDialogs();
}

// The browser may keep a page that was left, and show it again as it was: what is stored may be newer by then.
window.addEventListener('pageshow', ({ persisted }) => persisted && window.location.reload());
