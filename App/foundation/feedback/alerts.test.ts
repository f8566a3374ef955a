import { afterEach, expect, it, vi } from 'vitest';
import { setAppState } from '#/device/appState.node';
import type { DialogButton } from '#/device/dialogs.types';
import { getFlashMessage, hideFlashMessage } from '#/device/flashMessages.node';
import { showDestructiveAlert } from './alerts';
import { dropFeedback, lockFeedback, releaseFeedback } from './feedbackLock';
import { showErrorMessage, showInfoMessage } from './messages';

/**
 * Shows alerts as React Native does on Android: each one replaces the one on the screen, and is lost in the background. See
 * its `DialogModule.kt`.
 */
const android = vi.hoisted(() => ({
  isInForeground: true,
  shown: undefined as { title: string; buttons: DialogButton[] } | undefined,
  alert(title: string, _message: string | undefined, buttons: DialogButton[]) {
    if (this.isInForeground) {
      this.shown = { title, buttons };
    }
  },
}));
vi.mock('react-native', () => ({ Alert: android }));
vi.mock('#/device/dialogs', () => import('#/device/dialogs.ts'));

let carriedOut: string[] = [];
const ask = (title: string, options?: { showsOnLockScreen?: boolean; next?: string }) =>
  showDestructiveAlert({
    title,
    onConfirm: () => {
      carriedOut.push(title);
      if (options?.next) {
        ask(options.next);
      }
    },
    ...options,
  });
const leaveApp = () => {
  android.isInForeground = false;
  setAppState('background');
};
const returnToApp = () => {
  android.isInForeground = true;
  setAppState('active');
};
const recreateWindow = () => {
  leaveApp();
  android.shown = undefined;
  returnToApp();
};

/** Lets the phone show what the step leads to. */
const take = async (step: () => void) => {
  step();
  await new Promise(resolve => setTimeout(resolve));
};

/** Confirms what the phone asks until it asks nothing more, and returns all questions. */
const confirmAll = async () => {
  const asked: string[] = [];
  while (android.shown) {
    const { title, buttons } = android.shown;
    asked.push(title);
    android.shown = undefined;
    await take(buttons.at(-1)!.onPress!);
  }
  return asked;
};

afterEach(async () => {
  await take(dropFeedback);
  await confirmAll();
  hideFlashMessage();
  carriedOut = [];
});

it.each([
  ['asked in her pocket', [leaveApp, () => ask('A'), returnToApp], ['A']],
  ['open while she is in another app', [() => ask('A'), leaveApp, returnToApp], ['A']],
  ['open when Android makes the window anew', [() => ask('A'), recreateWindow], ['A']],
  ['followed by another one', [() => ask('A'), () => ask('B')], ['B', 'A']],
  ['that leads to another one', [() => ask('A'), () => ask('B', { next: 'C' })], ['B', 'C', 'A']],
  ['open when the app locks', [() => ask('A'), lockFeedback, releaseFeedback], ['A']],
  ['asked while the app is locked', [lockFeedback, () => ask('A'), releaseFeedback], ['A']],
  ['of the lock screen', [lockFeedback, () => ask('A', { showsOnLockScreen: true })], ['A']],
  [
    'asked in her pocket for so long that the app locks',
    [leaveApp, () => ask('A'), () => [returnToApp(), lockFeedback()]],
    [],
  ],
  ['of yesterday', [lockFeedback, () => ask('A'), () => [releaseFeedback(), dropFeedback()]], []],
])('the phone asks what can be answered, until it is: a question %s', async (_, steps, expected) => {
  for (const step of steps) {
    await take(step);
  }
  expect(await confirmAll()).toEqual(expected);
  expect(carriedOut).toEqual(expected);
});

it.each([
  ['while the app is locked', lockFeedback],
  ['for the next nurse', dropFeedback],
])('a question that the phone still shows does nothing %s', async (_, close) => {
  await take(() => ask('A'));
  await take(close);
  expect(await confirmAll()).toEqual(['A']);
  expect(carriedOut).toEqual([]);
});

it('the messages of the lock screens appear at once', () => {
  lockFeedback();
  showErrorMessage({ message: 'Jan Peeters', showsOnLockScreen: true });
  expect(getFlashMessage()?.message).toBe('Jan Peeters');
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
  lockFeedback();
  expect(getFlashMessage()).toBeUndefined();
});
