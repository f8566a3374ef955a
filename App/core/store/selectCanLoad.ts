import type { RootState } from './RootState';

/** Without a connection, or with a token that is about to be renewed, a load would fail: what is stored stays. */
export const selectCanLoad = ({ connection, auth }: RootState): boolean =>
  Boolean(connection.connected) && !auth.shouldRefreshAccessToken;
