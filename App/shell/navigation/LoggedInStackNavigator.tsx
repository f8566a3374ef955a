import type { ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { memo, useState, type ReactNode } from 'react';
import { selectAppLocked } from '#/core/auth/authSelectors';
import { Screens } from '#/core/navigation/Screens';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { AboveNavigationBar } from '#/ui/components/AboveNavigationBar';
import { Covered } from '#/ui/components/Covered';
import { OtherStacksContext } from '#/ui/components/useCanOpen';
import { useShakeToReport } from '#/shell/help/useShakeToReport';
import { EnterPinContainer } from '#/shell/lock/EnterPinContainer';
import { LockedContainer } from '#/shell/lock/LockedContainer';
import { useApm } from '#/shell/services/useApm';
import { useSecurityShield } from '#/shell/services/useSecurityShield';
import { useWebSocketSetup } from '#/shell/services/useWebSocketSetup';
import { BottomTabNavigator } from './BottomTabNavigator';
import { createStack } from './createStack';
import { LockController } from './LockController';
import { lockRouter } from './lockRouter';
import { MODAL_OPTIONS, renderScreens, type ScreenTable } from './ScreenTable';
import { useOpenStacks } from './tabs';

const Stack = createNativeStackNavigator<ParamListBase>();

const eidStack = createStack(Screens.EID_STACK_NAVIGATOR);
const screens: ScreenTable = {
  [Screens.BOTTOM_TAB_NAVIGATOR]: BottomTabNavigator,
  [Screens.EID_STACK_NAVIGATOR]: () => <AboveNavigationBar>{eidStack}</AboveNavigationBar>,
};
const lockScreens: ScreenTable = {
  [Screens.LOCKED]: LockedContainer,
  [Screens.ENTER_PIN]: EnterPinContainer,
};

const CoveredWhileLocked = ({ children }: { children: ReactNode }) => (
  <Covered isCovered={useAppSelector(selectAppLocked)}>{children}</Covered>
);

/** Shows nothing: so a new token, a save or a question renders no screen again. */
const SignedInServices = () => {
  useSecurityShield();
  useWebSocketSetup();
  useApm();
  useShakeToReport();
  return null;
};

/** All screens of a signed-in nurse. The app starts locked, and renders none of her data before the first unlock. */
export const LoggedInStackNavigator = memo(function LoggedInStackNavigator() {
  const store = useAppStore();
  const [firstScreen] = useState(() =>
    selectAppLocked(store.getState()) ? Screens.LOCKED : Screens.BOTTOM_TAB_NAVIGATOR,
  );
  return (
    <OtherStacksContext value={useOpenStacks()}>
      <Stack.Navigator
        initialRouteName={firstScreen}
        screenOptions={LayoutConstants.SCREEN_OPTIONS}
        layout={props => <LockController {...props} />}
        UNSTABLE_router={lockRouter}
      >
        <Stack.Group screenLayout={({ children }) => <CoveredWhileLocked>{children}</CoveredWhileLocked>}>
          {renderScreens(Stack, screens)}
        </Stack.Group>
        <Stack.Group
          screenOptions={{ ...MODAL_OPTIONS, gestureEnabled: false }}
          screenLayout={({ children }) => <AboveNavigationBar>{children}</AboveNavigationBar>}
        >
          {renderScreens(Stack, lockScreens)}
        </Stack.Group>
      </Stack.Navigator>
      <SignedInServices />
    </OtherStacksContext>
  );
});
