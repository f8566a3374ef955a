import { selectAppLocked } from '#/core/auth/authSelectors';
import { NavigationService } from '#/core/navigation/NavigationService';
import { EID_SCREENS, Screens } from '#/core/navigation/Screens';
import type { AppStore } from '#/core/store/RootState';
import { EidReaderModule } from '#/device/cardReader';
import type { CardReaderEvents } from '#/device/cardReader.types';
import { hideFlashMessage } from '#/device/flashMessages';
import { ReaderState } from '#/foundation/codes/ReaderState';
import { readCard, readCardForStub } from './eidAsyncThunks';
import { selectError, selectReaderState } from './eidSelectors';
import { resetEidData, setCardInserted } from './eidSlice';

/** The chip needs a moment after the card went in. */
const START_DELAY_MS = 400;

/** The one reading that is about to start: the latest reason for it counts. */
let start: ReturnType<typeof setTimeout> | undefined;

/** What a reading does on the screen in sight; nothing where a card isn't read. */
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

/** Decides when a card is read. */
export function createReadingTrigger({ getState, dispatch }: Pick<AppStore, 'getState' | 'dispatch'>) {
  const isReading = () => selectReaderState(getState()) === ReaderState.READING;
  const startSoon = () => {
    if (selectError(getState())) {
      // What is still on the screen about the card before would be read as the answer to this one.
      hideFlashMessage();
    }
    clearTimeout(start);
    start = setTimeout(() => {
      // She may have gone on to a form since.
      const read = selectAppLocked(getState()) || isReading() ? undefined : findReading();
      if (read) {
        void dispatch(read());
      }
    }, START_DELAY_MS);
  };

  return {
    readEidCard() {
      if (!isReading() && findReading()) {
        startSoon();
      }
    },
    /** For the reader's "card-inserted". */
    handleCardInserted({ isCardInserted }: CardReaderEvents['card-inserted']) {
      dispatch(setCardInserted(isCardInserted));
      if (isReading() || selectAppLocked(getState())) {
        return;
      }
      if (!isCardInserted) {
        clearTimeout(start);
        // Another screen may be reading on its own.
        EidReaderModule.cancelReadCard();
        console.log('[useEidReader] Cancelled reading');
        return;
      }
      if (findReading()) {
        // Not where no reading follows: a form may be filling in from the card before.
        startSoon();
        dispatch(resetEidData());
      }
    },
  };
}
