import type { IncomingMessage, Server } from 'node:http';
import type { Duplex } from 'node:stream';
import { setTimeout as wait } from 'node:timers/promises';
import { WebSocketServer } from 'ws';
import type { WebSocket } from 'ws';

import type { BackEnd } from './BackEnd.ts';

const TOPIC = '/user/topic/tenantInfo';

interface Frame {
  command: string;
  headers: Record<string, string>;
}

const ESCAPES: Record<string, string> = { '\\n': '\n', '\\r': '\r', '\\c': ':', '\\\\': '\\' };

function readFrame(text: string): Frame {
  const [command = '', ...lines] = (text.split(/\r?\n\r?\n/)[0] ?? '').trimStart().split(/\r?\n/);
  const headers = lines.map(line => {
    const colon = line.indexOf(':');
    return [line.slice(0, colon), line.slice(colon + 1).replace(/\\[nrc\\]/g, escape => ESCAPES[escape] ?? escape)];
  });
  return { command: command.replace(/\0$/, ''), headers: Object.fromEntries(headers) };
}

const writeFrame = (command: string, headers: Record<string, string>, body = '') =>
  `${command}\n${Object.entries(headers)
    .map(([name, value]) => `${name}:${value}\n`)
    .join('')}\n${body}\0`;

/** Sends changes of the tenant to the connected apps, by STOMP over a WebSocket. */
export function addTenantTopic(server: Server, backEnd: BackEnd) {
  const sockets = new WebSocketServer({ noServer: true });
  /** Subscription ids by connection. */
  const subscriptions = new Map<WebSocket, string>();
  let messages = 0;

  const announce = () => {
    const { featureFlags, operationMode } = backEnd.tenant;
    for (const [socket, subscription] of subscriptions) {
      const headers = {
        destination: TOPIC,
        subscription,
        'message-id': String(++messages),
        'content-type': 'application/json',
      };
      socket.send(writeFrame('MESSAGE', headers, JSON.stringify({ featureFlags, operationMode })));
    }
  };
  // A reset ends all sign-ins, so their connections close too.
  const closeConnections = () => sockets.clients.forEach(socket => socket.terminate());
  backEnd.events.on('tenant', announce);
  backEnd.events.on('reset', closeConnections);

  sockets.on('connection', (socket: WebSocket, request: IncomingMessage) => {
    let isSignedIn = false;
    socket.on('close', () => subscriptions.delete(socket));
    socket.on('error', () => socket.terminate());
    socket.on('message', data => {
      const { command, headers } = readFrame(data.toString());
      if (command === 'CONNECT' || command === 'STOMP') {
        const authorization = headers.Authorization ?? headers.authorization ?? request.headers.authorization;
        isSignedIn = backEnd.personOf(authorization) !== undefined;
        if (isSignedIn) {
          socket.send(writeFrame('CONNECTED', { version: '1.2', 'heart-beat': '0,0' }));
          return;
        }
      }
      if (!isSignedIn && command) {
        socket.send(writeFrame('ERROR', { message: 'Not signed in' }));
        socket.close();
      } else if (command === 'SUBSCRIBE' && headers.destination === TOPIC) {
        subscriptions.set(socket, headers.id ?? '');
      } else if (command === 'UNSUBSCRIBE') {
        subscriptions.delete(socket);
      } else if (command === 'DISCONNECT') {
        socket.send(writeFrame('RECEIPT', { 'receipt-id': headers.receipt ?? '' }));
        socket.close();
      }
    });
  });

  server.on('upgrade', async (request: IncomingMessage, connection: Duplex, head: Buffer) => {
    const { url = '/', headers } = request;
    const fault = backEnd.faults.take('GET', url, backEnd.personOf(headers.authorization)?.user);
    connection.on('error', () => connection.destroy());
    if (fault) {
      await wait(fault.delay, undefined, { ref: false });
    }
    if (url.split('?')[0] !== '/ws' || fault?.drop || fault?.status) {
      connection.destroy();
      return;
    }
    sockets.handleUpgrade(request, connection, head, socket => sockets.emit('connection', socket, request));
  });

  return {
    close() {
      backEnd.events.off('tenant', announce);
      closeConnections();
      sockets.close();
    },
  };
}
