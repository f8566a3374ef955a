import { createAction } from '@reduxjs/toolkit';
import type { User } from '#/core/user/User';
import type { LoginData } from './oauthTokens';
import type { HeldQueue } from './snapshotQueue';

/** Asks for a new access token; until it is there, changes wait in the queue. */
export const authRefresh = createAction('auth/authRefresh');

export const setAppLock = createAction<boolean>('auth/setAppLock');

/**
 * The sign-in is over: no tokens, locked. The nurse's data and her unsent changes stay. Takes the key of the text that
 * tells her why, when she didn't end it herself.
 */
export const resetAuthState = createAction<string | undefined>('auth/resetAuthState');

/** New tokens from a sign-in or a refresh. */
export const tokensReceived = createAction<LoginData>('auth/tokensReceived');

interface UserChange {
  /** Who signed in; absent when nobody did. */
  user?: User;
  /** Unsent changes of the nurse who was here, kept for her next sign-in. */
  held?: HeldQueue;
  /** Unsent changes that the nurse who signed in left behind on this device earlier. */
  restored?: HeldQueue;
}

/** Another nurse signed in: everything of the former one is reset in the same step that puts her queue aside. */
export const userChanged = createAction<UserChange>('auth/userChanged');
