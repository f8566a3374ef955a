/** Prevents screenshots and screen recordings. */
export interface ScreenshotShield {
  activate: () => Promise<void>;
  deactivate: () => Promise<void>;
}
