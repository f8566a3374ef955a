import type { RootState } from '../../core/store/RootState';

/** Whether the server can be asked for anything now. The sign-in stores its tokens only once it knows whose they are. */
export const canSend = ({ connection, auth }: RootState): boolean =>
  Boolean(connection.connected) && !auth.shouldRefreshAccessToken && Boolean(auth.loginData?.accessToken);
