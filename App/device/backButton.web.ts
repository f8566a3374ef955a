import type { OnBackButton } from './backButton.types';

/** Escape stands in for the phone's button, as it already does for open sheets. */
export const onBackButton: OnBackButton = action => {
  const handleKey = (event: KeyboardEvent) => {
    if (event.key === 'Escape') {
      action();
    }
  };
  // An open sheet stops the event before it gets here.
  window.addEventListener('keyup', handleKey);
  return () => window.removeEventListener('keyup', handleKey);
};
