import { createSlice, type PayloadAction, type Reducer } from '@reduxjs/toolkit';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { setAppLock } from '#/core/auth/authActions';
import { EidProgress } from '#/foundation/codes/EidProgress';
import type { EidData } from '#/foundation/records/EidData';
import { setEidProgress } from './eidActions';
import {
  checkMatchingVisit,
  readCard,
  readEidPhoto,
  searchMatchingPatient,
  sendEidPhoto,
  updateEidPatient,
} from './eidAsyncThunks';

export interface EidState {
  /** The id of the current reading. Answers of others are ignored. */
  readingId?: string;
  /** The number of attempts of the current reading. */
  tryCount: number;
  isReaderConnected?: boolean;
  isCardInserted?: boolean;
  isInitialised?: boolean;
  /** Set while a card is being read or processed. */
  eidProgress?: EidProgress;
  eidData?: EidData;
  /** An error code of the card reader, or the translation key that says why the card was refused. */
  error?: string;
  eidPhotoError?: unknown;
  updatePatientError?: unknown;
  showNoCardInsertedModal?: boolean;
  showErrorReadingCardModal?: boolean;
  /** Asks whether the open visit's patient, who has no national number yet, gets the one on the card. */
  showEidInfoMatchesAlert?: boolean;
}

const initialEidState: EidState = { tryCount: 0 };

/** Also closes the question about the card: without it, an answer would have no card or patient. */
function forgetCard(state: EidState) {
  state.eidData = undefined;
  state.error = undefined;
  state.showEidInfoMatchesAlert = false;
}

function clearCardData(state: EidState) {
  forgetCard(state);
  state.readingId = undefined;
  state.eidProgress = undefined;
  state.showErrorReadingCardModal = false;
  state.showNoCardInsertedModal = false;
  state.tryCount = 0;
}

/**
 * Returns whether the action is about the current card. Work on an earlier one continues in the background and must not
 * show its progress.
 */
const isCurrentCard = ({ eidData }: EidState, { meta }: { meta: { arg: { eidData: EidData } } }) =>
  eidData?.ssin === meta.arg.eidData.ssin;

function showProgress(state: EidState, action: Parameters<typeof isCurrentCard>[1], progress?: EidProgress) {
  if (isCurrentCard(state, action)) {
    state.eidProgress = progress;
  }
}

function refuseCard(state: EidState, { payload }: { payload: unknown }) {
  state.error = typeof payload === 'string' ? payload : undefined;
  state.eidProgress = undefined;
}

const eidSlice = createSlice({
  name: 'eid',
  initialState: initialEidState,
  reducers: {
    setReaderConnection: {
      prepare(isConnected: boolean) {
        MatomoTracker.trackEvent(
          AnalyticsCategories.EID,
          isConnected ? AnalyticsActions.READER_CONNECTED : AnalyticsActions.READER_DISCONNECTED,
        );
        return { payload: isConnected };
      },
      reducer(state, { payload }: PayloadAction<boolean>) {
        state.isReaderConnected = payload;
        // Once the card is read, only the server is being asked: what follows still opens its patient.
        if (!payload && (!state.eidData || state.showEidInfoMatchesAlert)) {
          state.eidProgress = undefined;
        }
      },
    },
    setCardInserted(state, { payload }: PayloadAction<boolean>) {
      state.isCardInserted = payload;
      if (payload) {
        state.isReaderConnected = true;
      }
    },
    setInitialized(state, { payload }: PayloadAction<boolean>) {
      state.isInitialised = payload;
      if (payload) {
        // Undefined means that the reader is being searched for, false that the connection was lost.
        state.isReaderConnected ||= undefined;
      } else {
        state.eidProgress = undefined;
        state.error = undefined;
        state.isReaderConnected = false;
        state.isCardInserted = false;
      }
    },
    resetEidData: clearCardData,
    setNoCardInsertedErrorModal(state, { payload }: PayloadAction<boolean>) {
      if (payload) {
        clearCardData(state);
      }
      state.showNoCardInsertedModal = payload;
    },
    setErrorReadingCardModal(state, { payload }: PayloadAction<boolean>) {
      state.showErrorReadingCardModal = payload;
    },
    setShowEidInfoMatchesAlert(state, { payload }: PayloadAction<boolean>) {
      state.showEidInfoMatchesAlert = payload;
    },
  },
  extraReducers: builder =>
    builder
      .addCase(setAppLock, (state, { payload: isLocked }) => {
        if (isLocked) {
          clearCardData(state);
        }
      })
      .addCase(setEidProgress, (state, { payload }) => {
        state.eidProgress = state.eidData && payload;
      })
      .addCase(readCard.pending, (state, { meta }) => {
        forgetCard(state);
        state.readingId = meta.requestId;
        state.tryCount += 1;
        if (state.isCardInserted) {
          state.eidProgress = EidProgress.READING_EID;
        }
      })
      .addCase(readCard.fulfilled, (state, { payload, meta }) => {
        // A failed attempt starts the next one before it ends itself.
        if (meta.requestId !== state.readingId) {
          return;
        }
        const { eidData, error, noCardInserted } = payload;
        state.eidData = eidData;
        state.error = error;
        state.showNoCardInsertedModal = noCardInserted;
        state.showErrorReadingCardModal = Boolean(error) && !eidData;
        state.tryCount = 0;
        if (error || noCardInserted) {
          state.eidProgress = undefined;
        }
      })
      .addCase(checkMatchingVisit.fulfilled, (state, { payload }) => {
        // The card may have been forgotten meanwhile.
        state.showEidInfoMatchesAlert = Boolean(state.eidData && payload?.showEidInfoMatchesAlert);
      })
      .addCase(checkMatchingVisit.rejected, refuseCard)
      .addCase(searchMatchingPatient.rejected, refuseCard)
      .addCase(readEidPhoto.pending, (state, action) => showProgress(state, action, EidProgress.PROCESSING_DATA))
      .addCase(readEidPhoto.fulfilled, (state, action) => {
        if (state.eidData && isCurrentCard(state, action)) {
          state.eidData.photo = action.payload;
        }
        showProgress(state, action);
      })
      .addCase(sendEidPhoto.rejected, (state, { payload }) => {
        state.eidPhotoError = payload;
      })
      .addCase(updateEidPatient.pending, (state, action) => showProgress(state, action, EidProgress.UPDATE_DATA))
      .addCase(updateEidPatient.fulfilled, (state, action) => showProgress(state, action))
      .addCase(updateEidPatient.rejected, (state, action) => {
        const { payload } = action;
        if (typeof payload !== 'string') {
          state.updatePatientError = payload;
        } else if (isCurrentCard(state, action)) {
          state.error = payload;
        }
        showProgress(state, action);
      }),
});

export const {
  setReaderConnection,
  setCardInserted,
  setInitialized,
  resetEidData,
  setNoCardInsertedErrorModal,
  setErrorReadingCardModal,
  setShowEidInfoMatchesAlert,
} = eidSlice.actions;
// The explicit type breaks a cycle: the thunks depend on the state's type, which would be inferred from here.
export const eidReducer: Reducer<EidState> = eidSlice.reducer;
