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

/** The connection and caches don't belong to a nurse, and must not go back to an earlier state. */
function omitTransientSlices(state: RootState): Partial<RootState> {
  const { app: _app, connection: _connection, visitService: _visits, patientPhotoBlobService: _photos, ...own } = state;
  return own;
}

/**
 * Clears the device for the next nurse. If that can't be stored it is undone: otherwise the former nurse's data would
 * be back after a restart, and would open with the next nurse's PIN.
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
    dispatch(storeRestored(omitTransientSlices(before)));
    const message = 'The change of nurse could not be stored';
    console.error(`[ChangeNurse] ${message}`);
    throw { code: NURSE_NOT_STORED, message };
  }
  // Only now: if the app ends before the change is stored, the former nurse still needs her PIN.
  await forgetPin();
}
