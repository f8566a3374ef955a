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

/** On a bad connection the nurse doesn't wait any longer for the start-up. */
const MAX_WAIT_MS = 20_000;

/** Here a card is about whoever it belongs to, also while the worklist's tab still has a visit open. */
const OTHER_TAB: readonly (string | undefined)[] = [Screens.MORE_STACK_NAVIGATOR, Screens.MORE, Screens.SEARCH_PATIENT];

const findVisitInSight = (state: RootState) =>
  OTHER_TAB.includes(NavigationService.getCurrentRouteName()) ? undefined : selectActiveVisit(state);

/** Patients and visits are still coming in: one that isn't here yet would be made a second time. */
function isTooEarly(state: RootState, { ssin }: EidData): boolean {
  const isStarting = Boolean(state.app.initializing || state.app.initializingOnline);
  const patient = selectPatientBySsin(state)(ssin);
  return (
    isStarting && Boolean(selectConnected(state)) && selectVisitsToIdentify(state, patient?.resourceId).length === 0
  );
}

/** Goes on with a card once the store has it, so that the end of the reading overwrites nothing of what follows. */
export function setupEidListeners(startListening: StartAppListening) {
  startListening({
    actionCreator: readCard.fulfilled,
    effect: async ({ payload: { eidData }, meta }, { getState, dispatch, condition }) => {
      const isGivenUp = () => getState().eid.readingId !== meta.requestId;
      if (!eidData || isGivenUp()) {
        return;
      }
      if (!findVisitInSight(getState()) && isTooEarly(getState(), eidData)) {
        await condition(() => isGivenUp() || !isTooEarly(getState(), eidData), MAX_WAIT_MS);
        if (isGivenUp()) {
          return;
        }
      }
      const visit = findVisitInSight(getState());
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
      // Nobody waits for it any more, and the next card would find the reader at work.
      if (isLocked && getOriginalState().eid.eidProgress === EidProgress.READING_EID) {
        EidReaderModule.cancelReadCard();
      }
    },
  });
}
