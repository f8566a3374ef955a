/*
 * Starts a small HTTP server on this machine to check from which addresses a file may be
 * downloaded. The same URL is first refused, with another base URL set, and then accepted once the
 * server itself is the base URL.
 */
import { createServer, type IncomingHttpHeaders } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, it } from 'vitest';
import { setApiAuthToken, setApiUrlAndAgent } from '#/core/http/ApiSettings';
import { downloadFromUrl } from './downloadFile';

it('a file is read from the own local back end, and from no other address without encryption', async () => {
  const received: IncomingHttpHeaders[] = [];
  const server = createServer(({ headers }, response) => {
    // Records each request, so an empty list proves that nothing was sent, not even the token.
    received.push(headers);
    response.end('%PDF');
  }).listen(0, '127.0.0.1');
  await new Promise(resolve => server.once('listening', resolve));
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  setApiAuthToken('secret');

  setApiUrlAndAgent('https://visitra.invalid');
  await expect(downloadFromUrl(`${address}/scheme.pdf`, 'scheme.pdf')).rejects.toThrow('encrypted');
  expect(received).toEqual([]);
  setApiUrlAndAgent(address);
  expect(await downloadFromUrl(`${address}/scheme.pdf`, 'scheme.pdf')).toMatchObject({ status: 200 });
  expect(received).toMatchObject([{ authorization: 'Bearer secret' }]);
  server.close();
});
