import type { ScreenshotShield } from './screenshotShield.types';

// A browser can't be kept from taking pictures: only its log tells what a phone would do.
export const screenshotShield: ScreenshotShield = {
  activate: async () => console.log('[ScreenshotShield] On'),
  deactivate: async () => console.log('[ScreenshotShield] Off'),
};
