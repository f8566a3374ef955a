import type { StartAppListening } from '#/core/store/startAppListening';
import { selectActiveVisit } from '#/data/workList/visitSelectors';
import { checkMatchingVisit, readCard, searchMatchingPatient } from './eidAsyncThunks';

/** Goes on with a card once the store has it, so that the end of the reading overwrites nothing of what follows. */
export function setupEidListeners(startListening: StartAppListening) {
  startListening({
    actionCreator: readCard.fulfilled,
    effect: ({ payload: { eidData }, meta }, { getState, dispatch }) => {
      if (!eidData || getState().eid.readingId !== meta.requestId) {
        return;
      }
      const visit = selectActiveVisit(getState());
      if (visit) {
        void dispatch(checkMatchingVisit({ eidData, visit }));
      } else {
        void dispatch(searchMatchingPatient(eidData));
      }
    },
  });
}
