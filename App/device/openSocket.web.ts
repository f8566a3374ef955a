import type { OpenSocket } from './openSocket.types';

export const openSocket: OpenSocket = ({ url }) => new WebSocket(url);

/** A browser sends no headers of ours with the handshake, so the token goes with the first frame. */
export const getConnectHeaders = (accessToken: string): Record<string, string> => ({
  Authorization: `Bearer ${accessToken}`,
});
