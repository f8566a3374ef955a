/*
 * Tests the permission requests against a simulated device. `permissionStage` sets the API level
 * and the answers and records what was asked, and the dialog helpers read and press what the nurse
 * would see. A table covers the card reader and files around the API levels where the permissions
 * change. The camera has its own test, because its caller also learns when the alert is closed.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { getOpenDialog, pressDialogButton } from '#/device/dialogs.node';
import { getFlashMessage, hideFlashMessage } from '#/device/flashMessages.node';
import { permissionStage } from '#/device/permissions.node';
import type { Permission, PermissionAnswer } from '#/device/permissions.types';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { i18n } from '#/localisation/i18n';
import { requestCamera, requestCardReader, requestStorage } from './permissionRequests';

/**
 * A permission that is left out counts as granted, as the cases with `{}` expect.
 */
type Answers = Partial<Record<Permission, PermissionAnswer>>;

// The tests share one stage, so answers and requests left by one test would change the next.
beforeEach(() => {
  Object.assign(permissionStage, { apiLevel: 34, answers: {}, asked: [], openedSettings: 0 });
  hideFlashMessage();
});

const LOCATION = ['ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION'];
const BLUETOOTH = ['BLUETOOTH_CONNECT', 'BLUETOOTH_SCAN'];

// The columns are the name, the request, the API level, the answers, the permissions that must be
// asked and, for a refusal, the error key. The first case succeeds although the coarse location is
// denied, because only the fine one decides.
it.each<[string, typeof requestStorage, number, Answers, string[], string?]>([
  ['an older reader', requestCardReader, 30, { ACCESS_COARSE_LOCATION: 'denied' }, LOCATION],
  ['a reader', requestCardReader, 31, {}, [...LOCATION, ...BLUETOOTH]],
  [
    'a reader',
    requestCardReader,
    31,
    { BLUETOOTH_SCAN: 'denied' },
    [...LOCATION, ...BLUETOOTH],
    'noBluetoothPermission',
  ],
  ['a reader', requestCardReader, 30, { ACCESS_FINE_LOCATION: 'denied' }, LOCATION, 'noLocationPermission'],
  ['files', requestStorage, 32, {}, ['READ_EXTERNAL_STORAGE']],
  [
    'files',
    requestStorage,
    32,
    { READ_EXTERNAL_STORAGE: 'never_ask_again' },
    ['READ_EXTERNAL_STORAGE'],
    'noStoragePermission',
  ],
  ['files', requestStorage, 33, { READ_EXTERNAL_STORAGE: 'never_ask_again' }, []],
])('asks permission for $0 on API level $2: $3', async (_, request, apiLevel, answers, asked, refusal) => {
  Object.assign(permissionStage, { apiLevel, answers });
  const onGranted = vi.fn<() => void>();
  await request(onGranted);
  expect(permissionStage.asked).toEqual(asked);
  expect(onGranted).toHaveBeenCalledTimes(refusal ? 0 : 1);
  // Without a refusal, both sides are undefined, so this also checks that no dialog is open.
  expect(getOpenDialog()?.message).toBe(refusal && getErrorMessage(refusal));
  // `beforeEach` doesn't close dialogs, so an open one would remain for the next case.
  if (refusal) {
    pressDialogButton(i18n.t('cancel'));
  }
});

it('for a blocked camera the nurse can open the settings, or cancel, which the caller learns', async () => {
  permissionStage.answers = { CAMERA: 'never_ask_again' };
  const [onDenied, onBlocked] = [vi.fn<() => void>(), vi.fn<() => void>()];
  expect(await requestCamera(onDenied)).toBe(false);
  pressDialogButton(i18n.t('ok'));
  expect([permissionStage.openedSettings, getFlashMessage()?.type]).toEqual([1, 'danger']);

  await requestCamera(onDenied, onBlocked);
  // The request has finished while the alert is still open. `onBlocked` must wait until a button
  // closes it.
  expect(onBlocked).not.toHaveBeenCalled();
  pressDialogButton(i18n.t('cancel'));
  expect(onBlocked).toHaveBeenCalledOnce();
  expect(onDenied).not.toHaveBeenCalled();
});
