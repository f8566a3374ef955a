/*
 * Checks what happens with a card that is already in the reader when the app is unlocked. The
 * phone starts locked, and the unlock, the card and the reading follow each other without waiting,
 * so the reading begins before the day's visits are there.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { setupPhone } from '#/test/support/setupPhone';
import { NavigationService } from '#/core/navigation/NavigationService';
import { cardReader, EidReaderModule } from '#/device/cardReader.node';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { unlockApp } from '#/startup/unlockApp';
import { readCard } from './eidAsyncThunks';
import { setCardInserted } from './eidSlice';

const { phone } = setupPhone({ isLocked: true });
const navigate = vi.spyOn(NavigationService, 'navigate').mockImplementation(() => undefined);

afterEach(() => cardReader.remove());

/**
 * Nothing is awaited here: that would give the day time to load.
 */
function readAtOnce(owner: string) {
  navigate.mockClear();
  phone.dispatch(unlockApp());
  EidReaderModule.initConnection('any');
  cardReader.insert(owner);
  phone.dispatch(setCardInserted(true));
  void phone.dispatch(readCard());
}

it('opens the planned visit, and no second one, for a card that is in before the day is loaded', async () => {
  readAtOnce('Goossens');
  await phone.until(() => navigate.mock.calls.length > 0);
  // The list must match in length too, so a second navigation fails the test.
  expect(navigate.mock.calls).toMatchObject([['WorkListStackNavigator', { screen: 'VisitDetail' }]]);
});

it("creates no patient from the nurse's own card, still in the reader", async () => {
  readAtOnce('MVE');
  await phone.until(() => phone.state.eid.eidProgress === undefined);
  expect(phone.state.eid.error).toBe(ErrorMessageKey.OWN_EID);
  expect(navigate).not.toHaveBeenCalled();
});
