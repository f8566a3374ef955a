import { beforeAll, beforeEach } from 'vitest';
import { startServer, type ServerOptions } from '../../server/server.ts';
import { TestServer } from './TestServer.ts';

/** Starts a back end for the tests of one file, and resets it before each of them. */
export function setupServer(options: Partial<ServerOptions> = {}): TestServer {
  const server = new TestServer();
  beforeAll(async () => {
    const { url, close } = await startServer({ port: 0, ...options });
    server.url = url;
    return close;
  });
  beforeEach(async () => {
    await server.control('POST', 'reset');
  });
  return server;
}
