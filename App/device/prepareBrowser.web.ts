import { enableScreens } from 'react-native-screens';

import { reportUserActivity } from './userActivity';

/** A browser measures hidden screens as 0 × 0, which would make their lists and tabs lay out everything again, twice. */
function ignoreHiddenLayout() {
  const Observer = window.ResizeObserver;
  window.ResizeObserver = class extends Observer {
    constructor(callback: ResizeObserverCallback) {
      super((entries, observer) => {
        const shown = entries.filter(
          ({ target, contentRect }) => contentRect.width > 0 || contentRect.height > 0 || target.checkVisibility(),
        );
        if (shown.length > 0) {
          callback(shown, observer);
        }
      });
    }
  };
}

/** Escape in a browser's own list or file dialog reaches the page as a release only, and would also close what is below. */
function ignoreLoneEscape() {
  let isPressed = false;
  const watch = (event: KeyboardEvent) => {
    if (event.key === 'Escape') {
      if (event.type === 'keyup' && !isPressed) {
        event.stopImmediatePropagation();
      }
      isPressed = event.type === 'keydown';
    }
  };
  // While capturing, before all that close something.
  window.addEventListener('keydown', watch, true);
  window.addEventListener('keyup', watch, true);
}

/** Otherwise the Tab key reaches what isn't shown, such as the pages beside the selected one. */
function skipHiddenContent() {
  const skip = ({ key }: KeyboardEvent) => {
    if (key === 'Tab') {
      const hidden = document.querySelectorAll<HTMLElement>('div[aria-hidden=true]:not([inert])');
      hidden.forEach(element => (element.inert = true));
      // Only until the focus has moved: while a page slides in, it can be pressed already.
      setTimeout(() => hidden.forEach(element => (element.inert = false)));
    }
  };
  window.addEventListener('keydown', skip, true);
}

const TICKS = '[role=checkbox], [role=radio], [role=switch], [role=tab]';

/** The control that a key presses: what has the focus, or the button that names the key, such as a digit of the PIN. */
function findPressed({ key, target, ctrlKey, altKey, metaKey }: KeyboardEvent): HTMLElement | undefined {
  const focused = target as HTMLElement;
  // react-native-web itself lets the space bar press buttons only.
  if (key === ' ' && focused.matches(TICKS)) {
    return focused;
  }
  // An open dialog holds the focus: what lies below it gets no keys.
  if (ctrlKey || altKey || metaKey || focused.closest('[aria-modal]')) {
    return undefined;
  }
  const named = document.querySelectorAll<HTMLElement>('[aria-keyshortcuts]');
  return [...named].find(button => button.getAttribute('aria-keyshortcuts') === key && button.checkVisibility());
}

function pressWithKeys() {
  window.addEventListener('keydown', event => {
    reportUserActivity();
    const pressed = findPressed(event);
    if (pressed) {
      // Otherwise the space bar would also scroll the page.
      event.preventDefault();
      if (!event.repeat) {
        pressed.click();
      }
    }
  });
}

/** Tells a resting mouse the name of what shows only an icon. */
function nameIcons() {
  window.addEventListener('pointerover', ({ target }) => {
    const named = (target as Element).closest<HTMLElement>('[role][aria-label]');
    if (named?.textContent === '') {
      named.title = named.ariaLabel ?? '';
    }
  });
}

/** Makes a browser do what the app expects of a phone. To be called before the first render. */
export function prepareBrowser() {
  // Takes the bottom tabs that aren't shown out of the page: keys would reach them.
  enableScreens();
  ignoreHiddenLayout();
  skipHiddenContent();
  ignoreLoneEscape();
  pressWithKeys();
  nameIcons();
}
