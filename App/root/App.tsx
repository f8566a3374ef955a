import { setAutoFreeze } from 'immer';
import { useEffect, useLayoutEffect, useState } from 'react';
import { Provider } from 'react-redux';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Config } from '#/core/config/Config';
import { openStateDatabase } from '#/device/stateDatabase';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { EnvironmentType } from '#/foundation/codes/EnvironmentType';
import { ThemeModeContext } from '#/foundation/theme/useColors';
import { i18n } from '#/localisation/i18n';
import { CardSlot } from '#/ui/components/CardSlot';
import { ColorScheme } from '#/ui/components/ColorScheme';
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

// Freezing shows where a stored record is changed by mistake, but takes a phone long at the first change of each slice.
setAutoFreeze(Config.ENVIRONMENT !== EnvironmentType.PRD);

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
      <CardSlot />
      <ColorScheme />
    </ThemeModeContext.Provider>
  );
}

/** Also becomes true when the stored state could not be used: the app then starts empty. */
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
  // Layout effects are cleaned up first: otherwise the screens' cleanups would count as the nurse leaving her visit.
  useLayoutEffect(() => () => void store.dispatch(windowClosed()), []);
  // On a phone, the splash screen stays until the first render. A browser shows why it waits.
  if (!areFontsReady || !isRestored) {
    return <DialogHost />;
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
