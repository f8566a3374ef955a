import { createContext, useMemo, useState } from 'react';
import { NO_RESTRICTION, type HeldRights } from '#/core/accessRights/AccessRightUtil';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { selectUserPermissions } from '#/core/user/userSelectors';
import { createPatientSelection, type PatientSelection } from './createPatientSelection';

export interface PatientContextValue {
  /** What the nurse may do in the selected patient's file. Absent, and nothing is allowed, until it is known. */
  accessRights: HeldRights;
  /** Without an id, the selection is cleared. */
  setSelectedPatient: (patientResourceId?: string) => void;
  patientResourceId?: string;
}

/** Outside the stacks that show patients nothing is restricted. Read it with `useContext(PatientContext)`. */
export const PatientContext = createContext<PatientContextValue>({
  accessRights: NO_RESTRICTION,
  setSelectedPatient: () => undefined,
});

/** For a stack that shows patients: each has a selection of its own. */
export function usePatientContext() {
  const store = useAppStore();
  const [selection, setSelection] = useState<PatientSelection>({ loadingAccessRights: false });
  const [setSelectedPatient] = useState(() => createPatientSelection(store, setSelection));
  const userRights = useAppSelector(selectUserPermissions);
  const contextValue = useMemo<PatientContextValue>(
    () => ({
      patientResourceId: selection.patientResourceId,
      accessRights: selection.loadingAccessRights ? undefined : (selection.accessRights ?? userRights),
      setSelectedPatient,
    }),
    [selection, setSelectedPatient, userRights],
  );
  return { PatientContextProvider: PatientContext.Provider, contextValue };
}
