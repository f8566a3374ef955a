import { useFonts } from 'expo-font';
import { appFonts } from './appFonts';

/** Returns true when the fonts are loaded, or can't be loaded: the app must start without them too. */
export function useAppFonts(): boolean {
  const [areReady, error] = useFonts(appFonts);
  return areReady || error !== null;
}
