/** Runs the action instead of leaving the screen, until the returned function is called. */
export type OnBackButton = (action: () => void) => () => void;
