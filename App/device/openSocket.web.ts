import type { OpenSocket } from './openSocket.types';

export const openSocket: OpenSocket = ({ url }) => new WebSocket(url);

/** A browser can't send our headers with the handshake, so the token goes into the first frame. */
export const getConnectHeaders = (accessToken: string): Record<string, string> => ({
  Authorization: `Bearer ${accessToken}`,
});
