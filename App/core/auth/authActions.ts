import { createAction } from '@reduxjs/toolkit';
import type { User } from '#/core/user/User';
import type { LoginData } from './oauthTokens';
import type { HeldQueue } from './snapshotQueue';

/** Asks for a new access token. Changes wait in the queue until it has arrived. */
export const authRefresh = createAction('auth/authRefresh');

export const setAppLock = createAction<boolean>('auth/setAppLock');

/**
 * Removes the tokens and locks the app; the nurse's data and unsent changes stay. The payload is the translation key of
 * the reason, if she didn't end the sign-in herself.
 */
export const resetAuthState = createAction<string | undefined>('auth/resetAuthState');

/** New tokens from a sign-in or a refresh. */
export const tokensReceived = createAction<LoginData>('auth/tokensReceived');

interface UserChange {
  /** Who signed in; absent when nobody did. */
  user?: User;
  /** Unsent changes of the previous nurse, kept for her next sign-in. */
  held?: HeldQueue;
  /** Unsent changes that the nurse who signed in left behind on this device earlier. */
  restored?: HeldQueue;
}

/** Another nurse signed in: resets the former one's data and keeps her unsent changes, in a single action. */
export const userChanged = createAction<UserChange>('auth/userChanged');
