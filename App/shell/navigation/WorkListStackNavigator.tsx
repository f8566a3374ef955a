import { Screens } from '#/core/navigation/Screens';
import { usePatientContext } from '#/features/context/PatientContext';
import { useVisitContext } from '#/features/context/VisitContext';
import { createStack } from './createStack';

const stack = createStack(Screens.WORKLIST_STACK_NAVIGATOR);

export const WorkListStackNavigator = () => {
  const { PatientContextProvider, contextValue: patient } = usePatientContext();
  const { VisitContextProvider, contextValue: visit } = useVisitContext();
  return (
    <PatientContextProvider value={patient}>
      <VisitContextProvider value={visit}>{stack}</VisitContextProvider>
    </PatientContextProvider>
  );
};
