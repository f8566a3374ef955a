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
import { NO_RESTRICTION, type GrantedRights } from '#/core/accessRights/AccessRightUtil';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { selectUserPermissions } from '#/core/user/userSelectors';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { createPatientSelection, type RightsByPatient } from './createPatientSelection';

const RETRY_MS = 30_000;

interface PatientContextValue {
  /** The nurse's rights in the file of the screen's patient. */
  accessRights: GrantedRights;
  /** Whether those for this patient load for the first time. Her general rights apply meanwhile. */
  loadingAccessRights: boolean;
  setSelectedPatient: (patientResourceId?: string) => void;
  patientResourceId?: string;
}

/** Screens outside `PatientStackProvider` get this default value: nothing is restricted there. */
export const PatientContext = createContext<PatientContextValue>({
  accessRights: NO_RESTRICTION,
  loadingAccessRights: false,
  setSelectedPatient: () => undefined,
});

interface StackPatients {
  rights: RightsByPatient;
  select: (patientResourceId?: string) => void;
  getSelected: () => string | undefined;
}

const PatientStackContext = createContext<StackPatients>({
  rights: {},
  select: () => undefined,
  getSelected: () => undefined,
});

/** Wraps a navigator whose screens show patients. Each stack has its own selected patient. */
export const PatientStackProvider = ({ children }: { children: ReactNode }) => {
  const store = useAppStore();
  const [rights, setRights] = useState<RightsByPatient>({});
  const [operations] = useState(() => createPatientSelection(store, setRights));
  const value = useMemo(() => ({ rights, ...operations }), [rights, operations]);
  return <PatientStackContext.Provider value={value}>{children}</PatientStackContext.Provider>;
};

/**
 * Wraps each screen of such a stack. A screen starts with the patient of the screen that opened it, and keeps its own
 * patient when a screen on top of it selects another one.
 */
export const PatientScreenProvider = ({ children }: { children: ReactNode }) => {
  const { rights, select, getSelected } = useContext(PatientStackContext);
  const navigation = useNavigation();
  const [patientResourceId, setPatientResourceId] = useState(getSelected);
  const latest = useRef(patientResourceId);
  const userRights = useAppSelector(selectUserPermissions);
  const accessRights = (patientResourceId !== undefined && rights[patientResourceId]) || userRights;
  const loadingAccessRights = patientResourceId !== undefined && !(patientResourceId in rights);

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
  const canPerformOnline = useCanPerformOnline();
  useFocusEffect(
    useCallback(() => {
      const selectLatest = () => select(latest.current);
      selectLatest();
      // Selected again, the same patient gets what couldn't be loaded.
      const timer = canPerformOnline ? setInterval(selectLatest, RETRY_MS) : undefined;
      return () => clearInterval(timer);
    }, [select, canPerformOnline]),
  );

  const value = useMemo(
    () => ({ accessRights, loadingAccessRights, setSelectedPatient, patientResourceId }),
    [accessRights, loadingAccessRights, setSelectedPatient, patientResourceId],
  );
  return <PatientContext.Provider value={value}>{children}</PatientContext.Provider>;
};

/** For a screen that is about another patient than the one that opened it. */
export const useSelectedPatient = (patientResourceId?: string) => {
  const { setSelectedPatient } = useContext(PatientContext);
  // A layout effect, so that nothing is painted with the previous patient's rights.
  useLayoutEffect(() => setSelectedPatient(patientResourceId), [patientResourceId, setSelectedPatient]);
};
