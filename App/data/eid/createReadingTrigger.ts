import { selectAppLocked } from '#/core/auth/authSelectors';
import { NavigationService } from '#/core/navigation/NavigationService';
import { EID_SCREENS, Screens } from '#/core/navigation/Screens';
import type { StoreApi } from '#/core/store/OperationApi';
import { EidReaderModule } from '#/device/cardReader';
import type { CardReaderEvents } from '#/device/cardReader.types';
import { hideFlashMessage } from '#/device/flashMessages';
import { ReaderState } from '#/foundation/codes/ReaderState';
import { isSaving } from '#/foundation/feedback/saving';
import { readCard, readCardForStub } from './eidAsyncThunks';
import { selectEidData, selectError, selectReaderState } from './eidSelectors';
import { resetEidData, setCardInserted } from './eidSlice';

/** The chip can't be read right after the card was inserted. */
const START_DELAY_MS = 400;
/** How often a card that waits its turn looks whether it has come. Soon after, a form may open that reads no card. */
const WAIT_MS = 50;

/** The timer of the next reading. A newer trigger replaces it. */
let startTimer: ReturnType<typeof setTimeout> | undefined;

/** Returns the thunk that reads a card on the current screen, or undefined on a screen that reads none. */
function findReading() {
  const route = NavigationService.getCurrentRouteName();
  if (EID_SCREENS.some(screen => screen === route)) {
    return readCard;
  }
  if (route === Screens.EID_STUB) {
    return readCardForStub;
  }
  console.log('[useEidReader] Reading not allowed on', route);
  return undefined;
}

export function createReadingTrigger({ getState, dispatch }: StoreApi) {
  const isReading = () => selectReaderState(getState()) === ReaderState.READING;
  const startSoon = (delay = START_DELAY_MS) => {
    if (selectError(getState())) {
      // The message about the previous card would look like the result of this one.
      hideFlashMessage();
    }
    clearTimeout(startTimer);
    startTimer = setTimeout(() => {
      if (isSaving() || isReading()) {
        startSoon(WAIT_MS);
        return;
      }
      // The nurse may have opened a form since.
      const read = selectAppLocked(getState()) ? undefined : findReading();
      if (read) {
        void dispatch(read());
      }
    }, delay);
  };

  return {
    readEidCard() {
      if (!isReading() && findReading()) {
        startSoon();
      }
    },
    /** Handles the reader's event "card-inserted". */
    handleCardInserted({ isCardInserted }: CardReaderEvents['card-inserted']) {
      dispatch(setCardInserted(isCardInserted));
      clearTimeout(startTimer);
      if (selectAppLocked(getState())) {
        return;
      }
      if (isReading()) {
        // Once the chip of a card has been read, the next one waits until the app is done with it.
        if (isCardInserted && selectEidData(getState())) {
          startSoon();
        }
        return;
      }
      if (!isCardInserted) {
        // Another screen may have started a reading itself.
        EidReaderModule.cancelReadCard();
        console.log('[useEidReader] Cancelled reading');
        return;
      }
      if (findReading()) {
        // Only where a reading follows: elsewhere a form may still be using the previous card.
        startSoon();
        dispatch(resetEidData());
      }
    },
  };
}
