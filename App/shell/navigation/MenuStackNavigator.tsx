import type { ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Screens } from '#/core/navigation/Screens';
import { useAppSelector } from '#/core/store/hooks';
import { selectMayUseEidStub } from '#/data/eid/eidStubSelectors';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { EidStubContainer } from '#/features/eid/EidStubContainer';
import { BiometricPermissionContainer } from '#/shell/biometrics/BiometricPermissionContainer';
import { HelpContainer } from '#/shell/help/HelpContainer';
import { ChoosePin } from '#/shell/lock/ChoosePin';
import { EnterPinContainer } from '#/shell/lock/EnterPinContainer';
import { MenuContainer } from '#/shell/menu/MenuContainer';
import { EidReaderSelection } from '#/shell/readerSelection/EidReaderSelection';
import { ManualSync } from '#/shell/sync/ManualSync';
import { renderRoutes } from './createStack';
import { renderScreens, type ScreenTable } from './ScreenTable';
import { PICKERS } from './stackRoutes';

const Stack = createNativeStackNavigator<ParamListBase>();

const screens: ScreenTable = {
  [Screens.MENU]: MenuContainer,
  [Screens.BIOMETRIC_PERMISSION]: BiometricPermissionContainer,
  [Screens.HELP]: HelpContainer,
  [Screens.READER_SELECTION]: EidReaderSelection,
  [Screens.ENTER_PIN]: EnterPinContainer,
  [Screens.CHOOSE_PIN]: ChoosePin,
  [Screens.SYNC]: ManualSync,
};
const screensWithStub: ScreenTable = { ...screens, [Screens.EID_STUB]: EidStubContainer };

export const MenuStackNavigator = () => (
  <Stack.Navigator screenOptions={LayoutConstants.SCREEN_OPTIONS}>
    {renderScreens(Stack, useAppSelector(selectMayUseEidStub) ? screensWithStub : screens)}
    {renderRoutes(Stack, PICKERS)}
  </Stack.Navigator>
);
