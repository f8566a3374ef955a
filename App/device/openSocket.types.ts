export interface SocketOptions {
  url: string;
  accessToken: string;
  userAgent: string;
}

export type OpenSocket = (options: SocketOptions) => WebSocket;
