import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { getOpenDialog, pressDialogButton } from '#/device/dialogs.node';
import { getFlashMessage } from '#/device/flashMessages.node';
import { i18n } from '#/localisation/i18n';
import { showDestructiveAlert, showDiscardChangesAlert } from './alerts';
import { ErrorMessageKey } from './ErrorMessageKey';
import { showErrorMessage, showErrorResponseMessage, showOfflineWarning } from './messages';

beforeEach(() => i18n.changeLanguage('en'));
afterEach(() => i18n.changeLanguage('nl'));

const defaultTitle = () => i18n.t('errorMessages.defaultError.title');
const visitsMessage = () => i18n.t('errorMessages.visitApi.getVisits.message');
const response = (message: string) => ({ uniqueId: '1', code: '', message });

it.each([
  ['the server said why', response('Plan is closed'), () => 'Plan is closed'],
  ['the server said nothing', response(''), visitsMessage],
  ['the store only says "Rejected"', response('Rejected'), visitsMessage],
  ['there was no answer', { message: 'Network Error', code: 'ERR_NETWORK' }, visitsMessage],
  ['there was none to what the app sent by itself', { message: '', isOutcomeUnknown: true }, visitsMessage],
])('explains a failed call when %s', (_case, failure, message) => {
  showErrorResponseMessage(ErrorMessageKey.GET_VISITS, failure);
  expect(getFlashMessage()).toMatchObject({ type: 'danger', title: defaultTitle(), message: message() });
});

it('falls back to the default texts, and finds those of a card reader error', () => {
  showErrorMessage({ errorKey: 'no.such.key' });
  expect(getFlashMessage()).toMatchObject({
    title: defaultTitle(),
    message: i18n.t('errorMessages.defaultError.message'),
  });
  showErrorMessage({ errorKey: `${ErrorMessageKey.EID_ERRORS}.cardNotSupported` });
  expect(getFlashMessage()?.message).toBe(i18n.t('errorMessages.eidReaderErrors.cardNotSupported.message'));
  showOfflineWarning();
  expect(getFlashMessage()).toMatchObject({
    type: 'warning',
    message: i18n.t('errorMessages.offlineWarningAlert.message'),
  });
});

it('asks before leaving a changed form and runs only the chosen action', () => {
  const onConfirm = vi.fn<() => void>();
  showDiscardChangesAlert({ onConfirm });
  expect(getOpenDialog()).toMatchObject({
    title: 'Discard changes?',
    buttons: [{ text: 'No' }, { text: 'Ok', style: 'destructive' }],
  });
  pressDialogButton('No');
  expect(getOpenDialog()).toBeUndefined();
  expect(onConfirm).not.toHaveBeenCalled();
});

it('lets the action of a dialog open the next one', () => {
  showDestructiveAlert({
    title: '',
    confirmButtonMessage: 'Delete',
    onConfirm: () => showDiscardChangesAlert({ onConfirm: vi.fn<() => void>() }),
  });
  expect(getOpenDialog()?.title).toBe('');
  pressDialogButton('Delete');
  expect(getOpenDialog()?.title).toBe('Discard changes?');
  pressDialogButton('Ok');
});
