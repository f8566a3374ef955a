/*
 * Reads `state.eid` for the code around it, mostly one field at a time. `selectReaderState` merges
 * progress, connection, card and configured reader into a single `ReaderState`, where the first
 * condition that holds wins. `selectVisitsToIdentify` works on today's visits instead: the thunks
 * use it to decide whether visits must be loaded, and the listener to decide whether start-up has
 * got far enough.
 */
import { selectEidReader } from '#/core/config/configSelectors';
import type { RootState } from '#/core/store/RootState';
import { selectVisitsOfToday } from '#/data/workList/workListSelectors';
import { ReaderState } from '#/foundation/codes/ReaderState';
import type { Visit } from '#/foundation/records/Visit';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';

export const selectReaderConnected = ({ eid }: RootState) => Boolean(eid.isReaderConnected);
export const selectCardInserted = ({ eid }: RootState) => Boolean(eid.isCardInserted);
export const selectIsInitialized = ({ eid }: RootState) => Boolean(eid.isInitialised);
export const selectEidData = ({ eid }: RootState) => eid.eidData;
export const selectError = ({ eid }: RootState) => eid.error;
export const selectEidProgress = ({ eid }: RootState) => eid.eidProgress;
export const selectShowNoCardInsertedModal = ({ eid }: RootState) => eid.showNoCardInsertedModal;
export const selectShowErrorReadingCardModal = ({ eid }: RootState) => eid.showErrorReadingCardModal;
export const selectShowEidInfoMatchesAlert = ({ eid }: RootState) => eid.showEidInfoMatchesAlert;
export const selectEidPhotoError = ({ eid }: RootState) => eid.eidPhotoError;
export const selectUpdatePatientError = ({ eid }: RootState) => eid.updatePatientError;

/** Icon, dialogs and readings all use this state, so that they agree. */
export function selectReaderState(state: RootState): ReaderState {
  const { eidProgress, isCardInserted, isReaderConnected } = state.eid;
  // Comes before the connection, because a card that has been read is still processed after the
  // reader is gone.
  if (eidProgress) {
    return ReaderState.READING;
  }
  if (isReaderConnected) {
    return isCardInserted ? ReaderState.CARD_IN : ReaderState.CONNECTED;
  }
  if (!selectEidReader(state)) {
    return ReaderState.NONE_CHOSEN;
  }
  // `undefined` and `false` differ here: only an explicit `false` gives LOST, so defaulting the
  // flag to `false` would hide SEARCHING.
  return isReaderConnected === false ? ReaderState.LOST : ReaderState.SEARCHING;
}

/** Returns the patient's visits of today whose identity can still be validated with a card. */
export const selectVisitsToIdentify = (state: RootState, patientResourceId?: string): Visit[] =>
  patientResourceId
    ? WorkListUtil.getVisitsWithOpenIdentityValidation(selectVisitsOfToday(state), patientResourceId)
    : [];
