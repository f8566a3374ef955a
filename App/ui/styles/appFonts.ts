import { Inter_400Regular } from '@expo-google-fonts/inter/400Regular';
import { Inter_500Medium } from '@expo-google-fonts/inter/500Medium';
import { Inter_600SemiBold } from '@expo-google-fonts/inter/600SemiBold';
import { Inter_700Bold } from '@expo-google-fonts/inter/700Bold';

import { FontFamily } from '#/foundation/theme/FontFamily';

/**
 * A single font family with four weights, for `useFonts`. On a phone, `app.json` includes the same family in the app,
 * because Android 9 and lower can't combine weights at runtime.
 */
export const appFonts = [
  {
    fontFamily: FontFamily.INTER_REGULAR,
    fontDefinitions: [
      { path: Inter_400Regular, weight: 400 },
      { path: Inter_500Medium, weight: 500 },
      { path: Inter_600SemiBold, weight: 600 },
      { path: Inter_700Bold, weight: 700 },
    ],
  },
];
