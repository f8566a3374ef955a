import { Provider } from 'react-redux';
import { PersistGate } from 'redux-persist/integration/react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { openStateDatabase } from '#/device/stateDatabase';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { ThemeModeContext } from '#/foundation/theme/useColors';
import { i18n } from '#/localisation/i18n';
import { DialogHost } from '#/ui/components/DialogHost';
import { FlashMessageHost } from '#/ui/components/FlashMessageHost';
import { KeyboardProvider } from '#/ui/components/KeyboardProvider';
import { useAppFonts } from '#/ui/styles/useAppFonts';
import { useAppSelector } from '#/core/store/hooks';
import { selectThemeMode } from '#/core/user/userSelectors';
import { createStore } from './createStore';
import { MainNavigator } from './MainNavigator';

const { store, persistor } = createStore({
  database: openStateDatabase('visitra'),
  onStateSetAside: () =>
    showAlertWithButtons(
      i18n.t('errorMessages.storedStateSetAside.title'),
      i18n.t('errorMessages.storedStateSetAside.message'),
      [],
    ),
});

function ThemedApp() {
  return (
    <ThemeModeContext.Provider value={useAppSelector(selectThemeMode)}>
      <MainNavigator />
      <DialogHost />
      <FlashMessageHost />
    </ThemeModeContext.Provider>
  );
}

export function App() {
  const areFontsReady = useAppFonts();
  if (!areFontsReady) {
    return null;
  }
  return (
    <Provider store={store}>
      {/* Around all that draws: the phone's start picture stays until something is drawn. */}
      <PersistGate persistor={persistor}>
        <SafeAreaProvider>
          <KeyboardProvider>
            <ThemedApp />
          </KeyboardProvider>
        </SafeAreaProvider>
      </PersistGate>
    </Provider>
  );
}
