import { expect, it, vi } from 'vitest';
import { setupPhone } from '#/test/support/setupPhone';
import { cameraOpened } from '#/data/keptForms/keptFormsSlice';
import { filePicker } from '#/device/filePicker';
import { restartApp } from '#/device/restartApp';
import { restorePhoto } from './leftPhotos';

vi.mock('#/device/filePicker', () => ({ filePicker: { findLeftPhoto: vi.fn(), isStuck: () => true } }));
vi.mock('#/device/restartApp', () => ({ restartApp: vi.fn() }));

const { phone } = setupPhone();

it('the app restarts to free a stuck camera, also when the photo that it left cannot be read', async () => {
  phone.dispatch(cameraOpened({ visitResourceId: 'visit', form: 'documents', openedAt: 1 }));
  vi.mocked(filePicker.findLeftPhoto).mockRejectedValue(new Error('Out of memory'));
  await phone.dispatch(restorePhoto());
  expect(restartApp).toHaveBeenCalledOnce();
});
