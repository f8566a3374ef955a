/*
 * Renders a native stack whose first screen is the sample list and whose other screens are the
 * ones that samples open. The store comes from `createGalleryStore`, so the components read fixed
 * sample state. The dark flag lives here: it goes down to components through `ThemeModeContext`
 * and to `GalleryPage` as props, and comes back through its toggle callback.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useFonts } from 'expo-font';
import { useState, type ComponentType } from 'react';
import { Provider } from 'react-redux';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { ThemeMode } from '#/foundation/theme/ThemeMode';
import { ThemeModeContext } from '#/foundation/theme/useColors';
import { ColorScheme } from '#/ui/components/ColorScheme';
import { DialogHost } from '#/ui/components/DialogHost';
import { FlashMessageHost } from '#/ui/components/FlashMessageHost';
import { KeyboardProvider } from '#/ui/components/KeyboardProvider';
import { SavingLayer } from '#/ui/components/SavingLayer';
import { appFonts } from '#/ui/styles/appFonts';
import { GalleryPage } from './GalleryPage';
import { galleryScreens } from './gallerySamples';
import { createGalleryStore } from './galleryStore';

/**
 * Created once for the module, because a navigator made during a render would be a new component
 * type each time and would remount its screens.
 */
const Stack = createNativeStackNavigator();

/** Shows every shared component in its different states, for development. */
export const Gallery = () => {
  const [areFontsLoaded] = useFonts(appFonts);
  // The function is passed uncalled, so React runs it for the first render only and the same store
  // survives later ones, such as a change of theme.
  const [store] = useState(createGalleryStore);
  const [isDark, setIsDark] = useState(false);

  // This return comes after all hooks, so that they run in the same order before and after the
  // fonts have loaded.
  if (!areFontsLoaded) {
    return null;
  }
  // The list is a render callback because it needs the current flag; an inline function given as
  // `component` would remount the page at each render. The cast is needed because the screens are
  // typed with `never` as props.
  return (
    <Provider store={store}>
      <ThemeModeContext.Provider value={isDark ? ThemeMode.DARK : ThemeMode.NORMAL}>
        <SafeAreaProvider>
          <KeyboardProvider>
            <SavingLayer>
              <NavigationContainer documentTitle={{ enabled: false }}>
                <Stack.Navigator screenOptions={LayoutConstants.SCREEN_OPTIONS}>
                  <Stack.Screen name="Gallery">
                    {() => <GalleryPage isDark={isDark} onToggleDark={() => setIsDark(!isDark)} />}
                  </Stack.Screen>
                  {Object.entries(galleryScreens).map(([name, component]) => (
                    <Stack.Screen key={name} name={name} component={component as ComponentType} />
                  ))}
                </Stack.Navigator>
              </NavigationContainer>
              <FlashMessageHost />
            </SavingLayer>
            <DialogHost />
            <ColorScheme />
          </KeyboardProvider>
        </SafeAreaProvider>
      </ThemeModeContext.Provider>
    </Provider>
  );
};
