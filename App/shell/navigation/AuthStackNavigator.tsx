/*
 * Sets up the stack of screens for signing in: the card reader selection, two ways to log in, and
 * the choice of a PIN, which opens as a modal. The stored card reader decides where the nurse
 * starts. Each screen is wrapped in the same layout, which keeps it above the navigation bar.
 */
import type { ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useState } from 'react';
import { selectEidReader } from '#/core/config/configSelectors';
import { Screens } from '#/core/navigation/Screens';
import { useAppSelector } from '#/core/store/hooks';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { AboveNavigationBar } from '#/ui/components/AboveNavigationBar';
import { ChoosePin } from '#/shell/lock/ChoosePin';
import { EidReaderSelection } from '#/shell/readerSelection/EidReaderSelection';
import { EidLoginContainer } from '#/shell/signIn/EidLoginContainer';
import { LoginContainer } from '#/shell/signIn/LoginContainer';
import { MODAL_OPTIONS, renderScreens, type ScreenTable } from './ScreenTable';

const Stack = createNativeStackNavigator<ParamListBase>();

const screens: ScreenTable = {
  [Screens.LOGIN]: LoginContainer,
  [Screens.EID_LOGIN]: EidLoginContainer,
  [Screens.READER_SELECTION]: EidReaderSelection,
};

/** Shown until a nurse has signed in and chosen her PIN. */
export const AuthStackNavigator = () => {
  const reader = useAppSelector(selectEidReader);
  // Only the value from the first render counts. Once she picks a reader, the selector returns it,
  // but the first screen of this stack stays what it was: `READER_SELECTION` without a reader at
  // the start, `LOGIN` with one.
  const [firstScreen] = useState(reader ? Screens.LOGIN : Screens.READER_SELECTION);
  return (
    <Stack.Navigator
      initialRouteName={firstScreen}
      screenOptions={LayoutConstants.SCREEN_OPTIONS}
      screenLayout={({ children }) => <AboveNavigationBar>{children}</AboveNavigationBar>}
    >
      {renderScreens(Stack, screens)}
      <Stack.Group screenOptions={MODAL_OPTIONS}>
        {renderScreens(Stack, { [Screens.CHOOSE_PIN]: ChoosePin })}
      </Stack.Group>
    </Stack.Navigator>
  );
};
