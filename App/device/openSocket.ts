import type { OpenSocket } from './openSocket.types';

/** React Native takes the headers of the handshake as a third argument, which the browser's type doesn't know. */
type NativeWebSocket = new (
  url: string,
  protocols: string[],
  options: { headers: Record<string, string> },
) => WebSocket;

/** React Native for Android leaves out a protocol with a comma in it, and the server accepts that. */
const PROTOCOL = 'ws, wss';

export const openSocket: OpenSocket = ({ url, accessToken, userAgent }) =>
  new (WebSocket as unknown as NativeWebSocket)(url, [PROTOCOL], {
    headers: { Authorization: `Bearer ${accessToken}`, 'User-Agent': userAgent },
  });

/** The handshake has already sent the token. */
export const getConnectHeaders = (_accessToken: string): Record<string, string> => ({});
