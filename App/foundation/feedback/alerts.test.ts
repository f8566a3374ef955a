import { afterEach, expect, it, vi } from 'vitest';
import { pressDialogButton } from '#/device/dialogs.node';
import { setAlertsLocked, showDestructiveAlert } from './alerts';

afterEach(() => setAlertsLocked(false));

it.each([
  ['left open when the app locked does nothing', false, false],
  ['asked by the lock screen itself is carried out', true, true],
])('a confirmation %s', (_, isLockedBefore, isConfirmed) => {
  const onConfirm = vi.fn();
  const onCancel = vi.fn();
  setAlertsLocked(isLockedBefore);
  showDestructiveAlert({ confirmButtonMessage: 'Verwijderen', onConfirm, onCancel });
  setAlertsLocked(true);
  pressDialogButton('Verwijderen');
  expect([onConfirm.mock.calls.length, onCancel.mock.calls.length]).toEqual(isConfirmed ? [1, 0] : [0, 1]);
});
