import type { ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Screens } from '#/core/navigation/Screens';
import { IdentityValidationStackNavigator } from '#/features/identity/IdentityValidationStackNavigator';
import { IdManualInput } from '#/features/identity/IdManualInput';
import { LocationOptionsContainer } from '#/features/visit/careAddress/LocationOptionsContainer';
import { VisitDetailContainer } from '#/features/visit/VisitDetailContainer';
import { usePatientContext } from '#/features/context/PatientContext';
import { useVisitContext } from '#/features/context/VisitContext';
import { WorkListContainer } from '#/features/worklist/WorkListContainer';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { UploadFileContainer } from '#/ui/screens/UploadFileContainer';
import { pickerModals, pickerScreens } from './pickerScreens';
import { MODAL_OPTIONS, renderScreens, type ScreenTable } from './ScreenTable';

const Stack = createNativeStackNavigator<ParamListBase>();

const screens: ScreenTable = {
  [Screens.WORKLIST_OVERVIEW]: WorkListContainer,
  [Screens.VISIT_DETAIL]: VisitDetailContainer,
  [Screens.IDENTITY_VALIDATION_STACK_NAVIGATOR]: IdentityValidationStackNavigator,
  [Screens.ID_MANUAL_INPUT]: IdManualInput,
  [Screens.LOCATION_OPTIONS]: LocationOptionsContainer,
  ...pickerScreens,
};
const modals: ScreenTable = { ...pickerModals, [Screens.UPLOAD_FILE]: UploadFileContainer };

// One element for good: a change of a context draws again only the screens that read it.
const stack = (
  <Stack.Navigator screenOptions={LayoutConstants.SCREEN_OPTIONS}>
    {renderScreens(Stack, screens)}
    <Stack.Group screenOptions={MODAL_OPTIONS}>{renderScreens(Stack, modals)}</Stack.Group>
  </Stack.Navigator>
);

export const WorkListStackNavigator = () => {
  const { PatientContextProvider, contextValue: patient } = usePatientContext();
  const { VisitContextProvider, contextValue: visit } = useVisitContext();
  return (
    <PatientContextProvider value={patient}>
      <VisitContextProvider value={visit}>{stack}</VisitContextProvider>
    </PatientContextProvider>
  );
};
