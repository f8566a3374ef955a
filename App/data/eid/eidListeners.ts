import { setAppLock } from '#/core/auth/authActions';
import { selectConnected } from '#/core/connection/connectionSelectors';
import { NavigationService } from '#/core/navigation/NavigationService';
import { Screens } from '#/core/navigation/Screens';
import type { RootState } from '#/core/store/RootState';
import type { StartAppListening } from '#/core/store/startAppListening';
import { selectPatientBySsin } from '#/data/patient/patientSelectors';
import { selectActiveVisit } from '#/data/workList/visitSelectors';
import { EidReaderModule } from '#/device/cardReader';
import { EidProgress } from '#/foundation/codes/EidProgress';
import type { EidData } from '#/foundation/records/EidData';
import { checkMatchingVisit, readCard, searchMatchingPatient } from './eidAsyncThunks';
import { selectVisitsToIdentify } from './eidSelectors';

/** On a slow connection, the nurse doesn't wait longer than this for the start-up. */
const MAX_WAIT_MS = 20_000;

/** On these screens a card may be any patient's, even while a visit is still open on the worklist tab. */
const OTHER_TAB_ROUTES: readonly (string | undefined)[] = [
  Screens.MORE_STACK_NAVIGATOR,
  Screens.MORE,
  Screens.SEARCH_PATIENT,
];

const findVisibleVisit = (state: RootState) =>
  OTHER_TAB_ROUTES.includes(NavigationService.getCurrentRouteName()) ? undefined : selectActiveVisit(state);

/**
 * The start-up is still loading patients and visits. Continuing now could create a patient or visit that already
 * exists.
 */
function isTooEarly(state: RootState, { ssin }: EidData): boolean {
  const isStarting = Boolean(state.app.initializing || state.app.initializingOnline);
  const patient = selectPatientBySsin(state)(ssin);
  return (
    isStarting && Boolean(selectConnected(state)) && selectVisitsToIdentify(state, patient?.resourceId).length === 0
  );
}

/** Continues after `readCard` has been reduced, so that its result doesn't overwrite the state of the next step. */
export function setupEidListeners(startListening: StartAppListening) {
  startListening({
    actionCreator: readCard.fulfilled,
    effect: async ({ payload: { eidData }, meta }, { getState, dispatch, condition }) => {
      const isAborted = () => getState().eid.readingId !== meta.requestId;
      if (!eidData || isAborted()) {
        return;
      }
      if (!findVisibleVisit(getState()) && isTooEarly(getState(), eidData)) {
        await condition(() => isAborted() || !isTooEarly(getState(), eidData), MAX_WAIT_MS);
        if (isAborted()) {
          return;
        }
      }
      const visit = findVisibleVisit(getState());
      if (visit) {
        void dispatch(checkMatchingVisit({ eidData, visit }));
      } else {
        void dispatch(searchMatchingPatient(eidData));
      }
    },
  });
  startListening({
    actionCreator: setAppLock,
    effect: ({ payload: isLocked }, { getOriginalState }) => {
      // A reading that goes on would keep the reader busy when the next card is inserted.
      if (isLocked && getOriginalState().eid.eidProgress === EidProgress.READING_EID) {
        EidReaderModule.cancelReadCard();
      }
    },
  });
}
