import type { ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Screens } from '../../core/navigation/Screens';
import { WorkListContainer } from '../../features/worklist/WorkListContainer';
import { LayoutConstants } from '../../foundation/theme/LayoutConstants';
import { pickerModals, pickerScreens } from './pickerScreens';
import { MODAL_OPTIONS, renderScreens, type ScreenTable } from './ScreenTable';

const Stack = createNativeStackNavigator<ParamListBase>();

const screens: ScreenTable = {
  [Screens.WORKLIST_OVERVIEW]: WorkListContainer,
  ...pickerScreens,
};

export const WorkListStackNavigator = () => (
  <Stack.Navigator screenOptions={LayoutConstants.SCREEN_OPTIONS}>
    {renderScreens(Stack, screens)}
    <Stack.Group screenOptions={MODAL_OPTIONS}>{renderScreens(Stack, pickerModals)}</Stack.Group>
  </Stack.Navigator>
);
