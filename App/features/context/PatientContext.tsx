import { useFocusEffect, useNavigation } from '@react-navigation/native';
import {
  createContext,
  useCallback,
  useContext,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
  type ReactNode,
} from 'react';
import { NO_RESTRICTION, type HeldRights } from '#/core/accessRights/AccessRightUtil';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { selectUserPermissions } from '#/core/user/userSelectors';
import { createPatientSelection, LOADING, type RightsByPatient } from './createPatientSelection';

export interface PatientContextValue {
  /** What the nurse may do in the file of the screen's patient. Absent, and nothing is allowed, until it is known. */
  accessRights: HeldRights;
  /** The screen is about this patient from now on. */
  setSelectedPatient: (patientResourceId?: string) => void;
  patientResourceId?: string;
}

/** Outside the stacks that show patients nothing is restricted. Read it with `useContext(PatientContext)`. */
export const PatientContext = createContext<PatientContextValue>({
  accessRights: NO_RESTRICTION,
  setSelectedPatient: () => undefined,
});

interface StackPatients {
  rights: RightsByPatient;
  select: (patientResourceId?: string) => void;
  getSelected: () => string | undefined;
}

const StackPatientsContext = createContext<StackPatients>({
  rights: {},
  select: () => undefined,
  getSelected: () => undefined,
});

/** Around a stack that shows patients: each has a selection of its own. */
export const PatientsOfStack = ({ children }: { children: ReactNode }) => {
  const store = useAppStore();
  const [rights, setRights] = useState<RightsByPatient>({});
  const [operations] = useState(() => createPatientSelection(store, setRights));
  const value = useMemo(() => ({ rights, ...operations }), [rights, operations]);
  return <StackPatientsContext.Provider value={value}>{children}</StackPatientsContext.Provider>;
};

/**
 * Around each screen of such a stack. It is about the patient of the screen that opened it, unless it selects one itself,
 * and stays so whoever is selected on a screen above it.
 */
export const PatientOfScreen = ({ children }: { children: ReactNode }) => {
  const { rights, select, getSelected } = useContext(StackPatientsContext);
  const navigation = useNavigation();
  const [patientResourceId, setPatientResourceId] = useState(getSelected);
  const latest = useRef(patientResourceId);
  const userRights = useAppSelector(selectUserPermissions);
  const known = patientResourceId === undefined ? undefined : rights[patientResourceId];
  const accessRights = known === LOADING ? undefined : (known ?? userRights);

  const setSelectedPatient = useCallback(
    (selected?: string) => {
      latest.current = selected;
      setPatientResourceId(selected);
      if (navigation.isFocused()) {
        select(selected);
      }
    },
    [navigation, select],
  );
  useFocusEffect(useCallback(() => select(latest.current), [select]));

  const value = useMemo(
    () => ({ accessRights, setSelectedPatient, patientResourceId }),
    [accessRights, setSelectedPatient, patientResourceId],
  );
  return <PatientContext.Provider value={value}>{children}</PatientContext.Provider>;
};

/** For a screen that is about another patient than the one that opened it. */
export const useSelectedPatient = (patientResourceId?: string) => {
  const { setSelectedPatient } = useContext(PatientContext);
  // A layout effect: nothing shows with the rights for the patient before.
  useLayoutEffect(() => setSelectedPatient(patientResourceId), [patientResourceId, setSelectedPatient]);
};
