import { allowScreenCaptureAsync, preventScreenCaptureAsync } from 'expo-screen-capture';

import type { ScreenshotShield } from './screenshotShield.types';

export const screenshotShield: ScreenshotShield = {
  activate: () => preventScreenCaptureAsync(),
  deactivate: () => allowScreenCaptureAsync(),
};
