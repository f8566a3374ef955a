import { expect, it, vi } from 'vitest';
import { setupPhone } from '#/test/support/setupPhone';
import { cameraOpened } from '#/data/workList/visitSlice';
import { filePicker } from '#/device/filePicker';
import { restartApp } from '#/device/restartApp';
import { restorePhoto } from './leftPhotos';

vi.mock('#/device/filePicker', () => ({ filePicker: { findLeftPhoto: vi.fn(), isStuck: () => true } }));
vi.mock('#/device/restartApp', () => ({ restartApp: vi.fn() }));

const { phone } = setupPhone();

it('a photo that cannot be read does not leave the nurse without a camera', async () => {
  phone.dispatch(cameraOpened({ visitResourceId: 'visit', form: 'documents', openedAt: 1 }));
  vi.mocked(filePicker.findLeftPhoto).mockRejectedValue(new Error('Out of memory'));
  await phone.dispatch(restorePhoto());
  expect(restartApp).toHaveBeenCalledOnce();
});
