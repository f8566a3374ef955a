import { selectEnvironment } from '#/core/config/configSelectors';
import { ApiSettings, forgetApiNurse } from '#/core/http/ApiSettings';
import type { OperationApi } from '#/core/store/OperationApi';
import type { RootState } from '#/core/store/RootState';
import { storeRestored } from '#/core/store/storeRestored';
import type { User } from '#/core/user/User';
import { userChanged } from './authActions';
import { forgetPin } from './forgetPin';
import { snapshotQueue } from './snapshotQueue';

export const NURSE_NOT_STORED = 'NURSE_NOT_STORED';

/** What goes on whoever is signed in, and what can be asked for again. */
function withoutPresent(state: RootState): Partial<RootState> {
  const { app: _app, connection: _connection, visitService: _visits, patientPhotoBlobService: _photos, ...own } = state;
  return own;
}

/**
 * Gives the next nurse a clean device. When the disk doesn't take the change, everything stays the former one's: after a
 * restart her day would be back, and would open with the next nurse's PIN.
 */
export async function changeNurse(user: User, { getState, dispatch, extra }: OperationApi): Promise<void> {
  const before = getState();
  const restored = before.heldQueues.queues.find(
    held => held.danteroPersonId === user.danteroPersonId && held.environment === selectEnvironment(before),
  );
  const { nurseNumber } = ApiSettings;
  forgetApiNurse();
  dispatch(userChanged({ user, held: snapshotQueue(before), restored }));
  try {
    await extra.whenStored();
  } catch {
    ApiSettings.nurseNumber = nurseNumber;
    dispatch(storeRestored(withoutPresent(before)));
    const message = 'The change of nurse could not be stored';
    console.error(`[ChangeNurse] ${message}`);
    throw { code: NURSE_NOT_STORED, message };
  }
  // Not before: if the app ends in between, the former nurse still needs it.
  await forgetPin();
}
