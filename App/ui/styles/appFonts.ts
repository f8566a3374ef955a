import { Inter_400Regular } from '@expo-google-fonts/inter/400Regular';
import { Inter_500Medium } from '@expo-google-fonts/inter/500Medium';
import { Inter_600SemiBold } from '@expo-google-fonts/inter/600SemiBold';
import { Inter_700Bold } from '@expo-google-fonts/inter/700Bold';

import { FontFamily } from '#/foundation/theme/FontFamily';

/**
 * For `useFonts` at the root: one family, whose cut follows from a text's `fontWeight`. On a phone `app.json` has built
 * the same family into the app, since Android below 10 can't put one together while it runs.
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
