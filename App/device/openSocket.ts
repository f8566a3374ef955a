import type { OpenSocket } from './openSocket.types';

/** React Native takes the headers of the handshake as a third argument, which the browser's type doesn't know. */
type NativeWebSocket = new (
  url: string,
  protocols: string[],
  options: { headers: Record<string, string> },
) => WebSocket;

/** Android sends no name with a comma in it, and the server does without. */
const PROTOCOL = 'ws, wss';

export const openSocket: OpenSocket = ({ url, accessToken, userAgent }) =>
  new (WebSocket as unknown as NativeWebSocket)(url, [PROTOCOL], {
    headers: { Authorization: `Bearer ${accessToken}`, 'User-Agent': userAgent },
  });

/** What the server knows already from the handshake needs no repetition. */
export const getConnectHeaders = (_accessToken: string): Record<string, string> => ({});
