/*
 * Runs the tenant channel against the test server of `setupPhone`, and against a bare WebSocket
 * server that writes STOMP frames by hand to control the exact bodies. Both tests open the channel
 * through `connect` and poll the phone's store, since messages arrive at a time of their own.
 */
import type { AddressInfo } from 'node:net';
import { expect, it, onTestFinished } from 'vitest';
import { WebSocketServer } from 'ws';
import { setupPhone } from '#/test/support/setupPhone';
import { openTenantChannel } from './openTenantChannel';

const { server, phone } = setupPhone({ isLocked: true });

function connect(url = `${server.url.replace('http', 'ws')}/ws`) {
  const { accessToken } = phone.state.auth.loginData!;
  const close = openTenantChannel({ url, accessToken, userAgent: 'test' }, phone.dispatch);
  onTestFinished(close);
  return { getTenant: () => phone.state.tenantInfo, close };
}

it("takes the tenant's flags and mode from each message, until the channel is closed", async () => {
  const { getTenant, close } = connect();
  const flags = ['visitra.reminder', 'of.a.later.version'];
  // Repeated, since the server doesn't send earlier messages to a new connection.
  await expect
    .poll(async () => {
      await server.control('PUT', 'tenant', { featureFlags: flags, operationMode: 'MAINTENANCE' });
      return getTenant();
    })
    .toEqual({ featureFlags: flags, operationMode: 'MAINTENANCE' });
  await server.control('PUT', 'tenant', { featureFlags: [] });
  // The mode is still there although this change names only flags. The channel overwrites both
  // fields with each message, so the server must have sent the mode again.
  await expect.poll(getTenant).toEqual({ featureFlags: [], operationMode: 'MAINTENANCE' });

  close();
  await server.control('PUT', 'tenant', { featureFlags: flags });
  // There is no change to poll for here, so the message gets 100 ms in which it could arrive.
  await new Promise(resolve => setTimeout(resolve, 100));
  expect(getTenant().featureFlags).toEqual([]);
});

it('ignores unreadable messages, and a message without flags switches all flags off', async () => {
  const sockets = new WebSocketServer({ port: 0 });
  onTestFinished(() => void sockets.close());
  sockets.on('connection', socket =>
    socket.on('message', data => {
      const frame = data.toString();
      if (frame.startsWith('CONNECT')) {
        socket.send('CONNECTED\nversion:1.2\n\n\0');
      } else if (frame.startsWith('SUBSCRIBE')) {
        // The client finds the callback by this id, so the messages below have to repeat it.
        const subscription = /^id:(.*)$/m.exec(frame)![1];
        // The first body isn't JSON and the second parses to null, so neither is dispatched. Only
        // the third reaches the store.
        for (const body of ['<html>', 'null', '{"operationMode":"OPERATIONAL"}']) {
          // Without the closing octet, as some servers send it.
          socket.send(
            `MESSAGE\ndestination:/user/topic/tenantInfo\nmessage-id:1\nsubscription:${subscription}\n\n${body}`,
          );
        }
      }
    }),
  );
  const { getTenant } = connect(`ws://127.0.0.1:${(sockets.address() as AddressInfo).port}`);
  await expect.poll(getTenant).toEqual({ featureFlags: undefined, operationMode: 'OPERATIONAL' });
});
