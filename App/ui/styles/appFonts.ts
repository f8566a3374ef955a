import { Inter_400Regular } from '@expo-google-fonts/inter/400Regular';

import { FontFamily } from '#/foundation/theme/FontFamily';

/** For `useFonts` at the root. The phone draws bold and italic from the one cut. */
export const appFonts = { [FontFamily.INTER_REGULAR]: Inter_400Regular };
