import { useFonts } from 'expo-font';
import { appFonts } from './appFonts';

/** True once texts can be drawn. A font that can't be loaded must not keep the app from starting. */
export function useAppFonts(): boolean {
  const [areReady, error] = useFonts(appFonts);
  return areReady || error !== null;
}
