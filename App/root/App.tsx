import { useEffect, useLayoutEffect, useState } from 'react';
import { Provider } from 'react-redux';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { openStateDatabase } from '#/device/stateDatabase';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { ThemeModeContext } from '#/foundation/theme/useColors';
import { i18n } from '#/localisation/i18n';
import { DialogHost } from '#/ui/components/DialogHost';
import { KeyboardProvider } from '#/ui/components/KeyboardProvider';
import { useAppFonts } from '#/ui/styles/useAppFonts';
import { useAppSelector } from '#/core/store/hooks';
import { selectThemeMode } from '#/core/user/userSelectors';
import { windowClosed } from '#/data/workList/visitSlice';
import { createStore } from './createStore';
import { MainNavigator } from './MainNavigator';

const askToTryAgain = () =>
  new Promise<void>(resolve =>
    showAlertWithButtons(
      i18n.t('errorMessages.storedStateLocked.title'),
      i18n.t('errorMessages.storedStateLocked.message'),
      [{ text: i18n.t('tryAgain'), onPress: resolve }],
    ),
  );

const { store, restored } = createStore({
  database: openStateDatabase('visitra', askToTryAgain),
  onStateDamaged: damage =>
    showAlertWithButtons(i18n.t(`errorMessages.${damage}.title`), i18n.t(`errorMessages.${damage}.message`), []),
});

function ThemedApp() {
  return (
    <ThemeModeContext.Provider value={useAppSelector(selectThemeMode)}>
      <MainNavigator />
      <DialogHost />
    </ThemeModeContext.Provider>
  );
}

/** Whatever was stored is in the store; also when it could not be used. */
function useIsRestored(): boolean {
  const [isRestored, setIsRestored] = useState(false);
  useEffect(() => {
    void restored.finally(() => setIsRestored(true));
  }, []);
  return isRestored;
}

export function App() {
  const areFontsReady = useAppFonts();
  const isRestored = useIsRestored();
  // A layout effect ends before the effects of the screens, which take their end for the nurse's leaving.
  useLayoutEffect(() => () => void store.dispatch(windowClosed()), []);
  // The phone's start picture stays until something is drawn.
  if (!areFontsReady || !isRestored) {
    return null;
  }
  return (
    <Provider store={store}>
      <SafeAreaProvider>
        <KeyboardProvider>
          <ThemedApp />
        </KeyboardProvider>
      </SafeAreaProvider>
    </Provider>
  );
}
