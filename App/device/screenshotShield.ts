import { allowScreenCaptureAsync, preventScreenCaptureAsync } from 'expo-screen-capture';

import type { ScreenshotShield } from './screenshotShield.types';

export const screenshotShield: ScreenshotShield = {
  activate: async () => {
    // The library does nothing the second time, though Android may have made the window anew without the protection.
    await Promise.all([allowScreenCaptureAsync(), preventScreenCaptureAsync()]);
  },
  deactivate: () => allowScreenCaptureAsync(),
};
