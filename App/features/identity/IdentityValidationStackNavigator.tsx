/*
 * Registers the screens for identifying a patient in one native stack with shared options. ReadEid
 * comes first, so the stack starts there unless another screen is asked for. ID_MANUAL_INPUT isn't
 * in this stack, so navigating to it is left to a parent navigator.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';

import type { Routes } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { OptionPicker } from '#/ui/screens/OptionPicker';
import { CameraScannedIdInformation } from './CameraScannedIdInformation';
import { CameraScanner } from './CameraScanner';
import { Identification } from './Identification';
import { ReadEid } from './ReadEid';

/**
 * Created once, outside the component: a new stack at each render would remount the screens and
 * lose their state.
 */
const Stack = createNativeStackNavigator<Routes>();

export const IdentityValidationStackNavigator = () => (
  <Stack.Navigator screenOptions={LayoutConstants.SCREEN_OPTIONS}>
    <Stack.Screen name={Screens.EID} component={ReadEid} />
    <Stack.Screen name={Screens.IDENTIFICATION} component={Identification} />
    <Stack.Screen name={Screens.CAMERA_SCANNED_ID_INFORMATION} component={CameraScannedIdInformation} />
    <Stack.Screen name={Screens.CAMERA_SCANNER} component={CameraScanner} />
    <Stack.Screen name={Screens.OPTION_LIST} component={OptionPicker} />
  </Stack.Navigator>
);
