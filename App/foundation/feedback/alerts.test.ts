import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { getOpenDialog, pressDialogButton } from '#/device/dialogs.node';
import { getFlashMessage, hideFlashMessage } from '#/device/flashMessages.node';
import { showDestructiveAlert } from './alerts';
import { dropFeedback, lockFeedback, releaseFeedback } from './feedbackLock';
import { showErrorMessage, showInfoMessage } from './messages';

const onConfirm = vi.fn();
const ask = (showsOnLockScreen = false) =>
  showDestructiveAlert({ confirmButtonMessage: 'Verwijderen', onConfirm, showsOnLockScreen });

beforeEach(() => void onConfirm.mockClear());
afterEach(() => {
  dropFeedback();
  hideFlashMessage();
});

it.each([
  ['was open when the app locked', [ask, lockFeedback]],
  ['came after that', [lockFeedback, ask]],
])('a question that %s waits for the PIN', (_, steps) => {
  steps.forEach(step => step());
  expect(getOpenDialog()).toBeUndefined();
  releaseFeedback();
  pressDialogButton('Verwijderen');
  expect(onConfirm).toHaveBeenCalledOnce();
});

it('pressing a dialog that the phone still shows does nothing while the app is locked, nor for the next nurse', () => {
  ask();
  const pressOnPhone = getOpenDialog()!.buttons[1]!.onPress!;
  lockFeedback();
  pressOnPhone();
  dropFeedback();
  pressOnPhone();
  expect(getOpenDialog()).toBeUndefined();
  expect(onConfirm).not.toHaveBeenCalled();
});

it('the questions and messages of the lock screens appear at once', () => {
  lockFeedback();
  showErrorMessage({ message: 'Jan Peeters', showsOnLockScreen: true });
  expect(getFlashMessage()?.message).toBe('Jan Peeters');
  ask(true);
  pressDialogButton('Verwijderen');
  expect(onConfirm).toHaveBeenCalledOnce();
});

it.each([
  ['waits for the PIN', releaseFeedback, 'Jan Peeters'],
  ['is not for the next nurse', dropFeedback, undefined],
])('any other message %s', (_, end, shown) => {
  lockFeedback();
  showInfoMessage('', 'Jan Peeters');
  expect(getFlashMessage()).toBeUndefined();
  end();
  expect(getFlashMessage()?.message).toBe(shown);
});
