import type { ReactElement } from 'react';
import { Screens } from '#/core/navigation/Screens';
import { usePatientContext } from '#/features/context/PatientContext';
import { createStack } from './createStack';

const moreStack = createStack(Screens.MORE_STACK_NAVIGATOR);
const administrativeStack = createStack(Screens.ADMINISTRATIVE_STACK_NAVIGATOR);

/** The patient chosen here is apart from those of the other tabs. */
const WithOwnPatient = ({ children }: { children: ReactElement }) => {
  const { PatientContextProvider, contextValue } = usePatientContext();
  return <PatientContextProvider value={contextValue}>{children}</PatientContextProvider>;
};

/** What a nurse does beside her worklist. */
export const MoreStackNavigator = () => <WithOwnPatient>{moreStack}</WithOwnPatient>;

/** For those without a worklist. */
export const AdministrativeStackNavigator = () => <WithOwnPatient>{administrativeStack}</WithOwnPatient>;
