import type { OnBackButton } from './backButton.types';

const actions: (() => void)[] = [];

/**
 * Escape stands in for the phone's button, as it already does for open sheets. Like the button, it runs the latest action
 * only.
 */
export const onBackButton: OnBackButton = action => {
  actions.push(action);
  return () => void actions.splice(actions.indexOf(action), 1);
};

// An open sheet stops the event before it gets here.
window.addEventListener('keyup', ({ key }) => key === 'Escape' && actions.at(-1)?.());
