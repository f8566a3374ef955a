/*
 * Checks when a trigger starts reading a card, when it drops a reading that is still waiting, and
 * when it leaves the card data in the store alone. Fake timers step over the delay before a
 * reading, the current route is mocked, and calls to the reader's module are counted. The triggers
 * work on the phone's own store.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { findCard } from '#/test/support/findCard';
import { setupPhone } from '#/test/support/setupPhone';
import { setAppLock } from '#/core/auth/authActions';
import { NavigationService } from '#/core/navigation/NavigationService';
import { Screens } from '#/core/navigation/Screens';
import { cardReader, EidReaderModule } from '#/device/cardReader.node';
import { readCard } from './eidAsyncThunks';
import { createReadingTrigger } from './createReadingTrigger';

const { phone } = setupPhone();
const card = findCard('Goossens');
const route = vi.spyOn(NavigationService, 'getCurrentRouteName');
vi.spyOn(NavigationService, 'navigate').mockImplementation(() => undefined);
const read = vi.spyOn(EidReaderModule, 'readCard');
const cardIn = { isCardInserted: true };

beforeEach(() => {
  read.mockClear();
  EidReaderModule.initConnection('any');
  cardReader.insert(card.ssin);
});
afterEach(() => {
  vi.useRealTimers();
  cardReader.remove();
});

const createTrigger = () => createReadingTrigger({ getState: () => phone.state, dispatch: phone.dispatch });

it('reads once when several triggers come at the same time', () => {
  route.mockReturnValue(Screens.WORKLIST_OVERVIEW);
  vi.useFakeTimers();
  // Two triggers share one timer, so each of the three calls below replaces the one before.
  const [icon, listener] = [createTrigger(), createTrigger()];
  icon.readEidCard();
  listener.handleCardInserted(cardIn);
  icon.readEidCard();
  // Well past the delay of 400 ms after which the reading starts.
  vi.advanceTimersByTime(1000);
  expect(read).toHaveBeenCalledTimes(1);
});

it.each([
  ['the card is out again', () => createTrigger().handleCardInserted({ isCardInserted: false })],
  ['the app is locked', () => phone.dispatch(setAppLock(true))],
])('reads nothing when %s before it has begun', (_, end) => {
  route.mockReturnValue(Screens.WORKLIST_OVERVIEW);
  vi.useFakeTimers();
  createTrigger().handleCardInserted(cardIn);
  // A removed card clears the timer at once; the lock leaves it running, and the check when it
  // fires stops the reading.
  end();
  vi.advanceTimersByTime(1000);
  expect(read).not.toHaveBeenCalled();
  expect(phone.state.eid.showNoCardInsertedModal).toBeFalsy();
});

it('keeps the data of the last card when the next one is inserted while a form uses them', () => {
  route.mockReturnValue(Screens.PATIENT_EID_FORM);
  phone.dispatch(readCard.pending('form'));
  phone.dispatch(readCard.fulfilled({ eidData: card }, 'form'));
  // This route starts no reading, and so the card data aren't reset either.
  createTrigger().handleCardInserted(cardIn);
  expect(phone.state.eid.eidData).toEqual(card);
});
