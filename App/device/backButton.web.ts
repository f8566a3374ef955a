import type { OnBackButton } from './backButton.types';

const handlers: ((event: KeyboardEvent) => void)[] = [];

/** Escape stands in for the phone's button, as it already does for open sheets. */
export const onBackButton: OnBackButton = action => {
  const handleKey = (event: KeyboardEvent) => {
    // As on a phone, the button does what was added last.
    if (event.key === 'Escape' && handlers.at(-1) === handleKey) {
      action();
    }
  };
  handlers.push(handleKey);
  // An open sheet stops the event before it gets here.
  window.addEventListener('keyup', handleKey);
  return () => {
    handlers.splice(handlers.indexOf(handleKey), 1);
    window.removeEventListener('keyup', handleKey);
  };
};
