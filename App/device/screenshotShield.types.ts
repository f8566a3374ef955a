/** Keeps the app's screens out of pictures and films of the screen. */
export interface ScreenshotShield {
  activate: () => Promise<void>;
  deactivate: () => Promise<void>;
}
