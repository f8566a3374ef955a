import type { RootState } from './RootState';

/**
 * Whether the server would answer now: not without a connection, nor while the token has to be renewed. What is stored
 * stays in use until then, and what waits goes on waiting.
 */
export const selectCanAskServer = ({ connection, auth }: RootState): boolean =>
  Boolean(connection.connected) && !auth.shouldRefreshAccessToken && Boolean(auth.loginData?.accessToken);
