import type { OnBackButton } from './backButton.types';

const actions: (() => unknown)[] = [];

/** Whether the latest press found nothing to go back to. */
let isAtStart = false;

/**
 * Escape stands in for the phone's button, as it already does for open sheets. Like the button, it runs the latest action
 * only.
 */
export const onBackButton: OnBackButton = action => {
  actions.push(action);
  return () => void actions.splice(actions.indexOf(action), 1);
};

// An open sheet stops the event before it gets here.
window.addEventListener('keyup', ({ key }) => {
  if (key === 'Escape') {
    isAtStart = actions.at(-1)?.() === false;
  }
});

/** Marks the one entry in the browser's history that the app adds, so that its own button leads back to the app. */
const IN_APP = 'in app';

// Only at a press: a browser skips what a page has added by itself.
window.addEventListener(
  'click',
  () => {
    if (actions.length > 0 && window.history.state !== IN_APP) {
      window.history.pushState(IN_APP, '');
    }
  },
  true,
);

window.addEventListener('popstate', ({ state }) => {
  if (state === IN_APP) {
    return;
  }
  isAtStart = false;
  for (const type of ['keydown', 'keyup']) {
    (document.activeElement ?? document.body).dispatchEvent(new KeyboardEvent(type, { key: 'Escape', bubbles: true }));
  }
  window.history.go(isAtStart ? -1 : 1);
});
