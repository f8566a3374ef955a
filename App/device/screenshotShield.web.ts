import type { ScreenshotShield } from './screenshotShield.types';

// A browser can't prevent screenshots: its log shows what a phone would do.
export const screenshotShield: ScreenshotShield = {
  activate: async () => console.log('[ScreenshotShield] On'),
  deactivate: async () => console.log('[ScreenshotShield] Off'),
};
