import { Screens } from '#/core/navigation/Screens';
import { PatientStackProvider } from '#/features/context/PatientContext';
import { useVisitContext } from '#/features/context/VisitContext';
import { createStack } from './createStack';

const stack = createStack(Screens.WORKLIST_STACK_NAVIGATOR);

export const WorkListStackNavigator = () => {
  const { VisitContextProvider, contextValue } = useVisitContext();
  return (
    <PatientStackProvider>
      <VisitContextProvider value={contextValue}>{stack}</VisitContextProvider>
    </PatientStackProvider>
  );
};
