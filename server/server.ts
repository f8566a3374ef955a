/*
 * Puts an HTTP server in front of a BackEnd and returns its address, the people who can sign in
 * and a way to stop it. A request first passes the check for foreign websites, then gets a row in
 * the list of requests; before its handler runs, its body is noted and a planned fault is looked
 * up. On the way out, one hook applies that fault or compresses the answer. The hooks and handlers
 * share what they know through pendingRequests, and they run in the order of registration, so
 * moving one changes what it sees.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';

import cors from '@fastify/cors';
import multipart from '@fastify/multipart';
import Fastify from 'fastify';
import type { FastifyReply, FastifyRequest } from 'fastify';

import { refusalAnswer } from './answer.ts';
import type { Answer } from './answer.ts';
import { BackEnd } from './BackEnd.ts';
import type { BackEndOptions, RequestRow } from './BackEnd.ts';
import { Call } from './Call.ts';
import type { SentFile } from './Call.ts';
import { addControl } from './control.ts';
import type { Hit } from './Faults.ts';
import { addOAuth } from './oauth.ts';
import { isForeign } from './ownPages.ts';
import { Refusal } from './Refusal.ts';
import { answerRoute } from './Route.ts';
import { ROUTES } from './routes/all.ts';
import { mayUseApp, PASSWORD, PEOPLE } from './seed/people.ts';
import { messagePage } from './signInPage.ts';
import { addTenantTopic } from './tenantTopic.ts';
import { languageOf } from './Texts.ts';
import { checkWebRoot, sendWebFile } from './webFiles.ts';

export interface ServerOptions extends BackEndOptions {
  /** 0 chooses any free port. */
  port: number;
  host?: string;
  /** The folder of the exported web app, to serve it from the same address. */
  webRoot?: string;
}

/** What is known about a request that isn't answered yet. */
interface PendingRequest {
  /**
   * The same object as in the back end's list, so what later hooks write to it shows there.
   */
  row: RequestRow;
  fault?: Hit;
  file?: SentFile;
}

const compress = promisify(gzip);

/** In characters. Files of the web app aren't compressed. */
const SMALLEST_COMPRESSED = 1000;
/**
 * In bytes; limits both plain bodies and uploaded files.
 */
const LARGEST_FILE = 9_400_000;
/**
 * The last group keeps whole names apart: "/api?x" belongs to the API, while "/apiary" is a path
 * of the web app.
 */
const API = /^\/(api|oauth|control|ws|clientVersion|offlineReport)(\/|\?|$)/;
const NO_HELP = {
  nl: 'Deze oefenomgeving heeft geen handleiding en geen helpdesk.',
  fr: "Cet environnement d'exercice n'a ni manuel ni helpdesk.",
  en: 'This practice environment has neither a manual nor a helpdesk.',
};

const sendAnswer = (reply: FastifyReply, { status, type, payload }: Answer) => {
  if (type) {
    reply.type(type);
  }
  return reply.status(status).send(payload);
};

const refuse = (request: FastifyRequest, reply: FastifyReply, refusal: Refusal) =>
  sendAnswer(reply, refusalAnswer(refusal, languageOf(request.headers['accept-language'])));

/**
 * Reads the whole file into memory. Beyond the size limit toBuffer throws, which the error handler
 * turns into TOO_LARGE.
 */
async function sentFile(request: FastifyRequest): Promise<SentFile | undefined> {
  const part = await request.file();
  return part && { name: part.filename, type: part.mimetype, bytes: await part.toBuffer() };
}

/** Starts a back end with a state of its own; several can run side by side. */
export async function startServer({ port, host = '127.0.0.1', webRoot, ...options }: ServerOptions) {
  if (webRoot) {
    // Comes first, so that a wrong folder fails before anything has been started.
    await checkWebRoot(webRoot);
  }
  const backEnd = new BackEnd(options);
  const app = Fastify({ bodyLimit: LARGEST_FILE, forceCloseConnections: true, routerOptions: { maxParamLength: 500 } });
  // Weak, so that an entry, with any uploaded file, can go when its request does.
  const pendingRequests = new WeakMap<FastifyRequest, PendingRequest>();

  // Without the built-in parsers, an empty JSON body counts as no body instead of an error, and
  // broken JSON gets the usual refusal. Types without a parser are refused by Fastify.
  app.removeAllContentTypeParsers();
  app.addContentTypeParser('application/json', { parseAs: 'string' }, async (_: FastifyRequest, body: string) => {
    try {
      return body ? JSON.parse(body) : undefined;
    } catch (error) {
      throw new Refusal('INVALID', String(error));
    }
  });
  app.addContentTypeParser(
    'application/x-www-form-urlencoded',
    { parseAs: 'string' },
    async (_: FastifyRequest, body: string) => Object.fromEntries(new URLSearchParams(body)),
  );
  // Before the next lines, which let any page read the answers.
  app.addHook('onRequest', async ({ headers }, reply) => {
    // Sending the reply here ends the request: the hooks below don't run, so it gets no row.
    if (isForeign(headers)) {
      return reply.status(403).send('Other websites may not use this. Open the app at "localhost" or an IP address.');
    }
  });
  // A header that the app newly sends has to be added here, or browsers will block its calls from
  // another origin.
  await app.register(cors, {
    methods: ['GET', 'HEAD', 'POST', 'PUT', 'DELETE'],
    allowedHeaders: [
      'Accept',
      'Accept-Language',
      'Authorization',
      'Cache-Control',
      'Content-Type',
      'Idempotency-Key',
      'If-Match',
      'User-Agent',
      'X-API-Version',
    ],
    exposedHeaders: ['Location'],
  });
  await app.register(multipart, { limits: { fileSize: LARGEST_FILE, files: 1 } });

  app.addHook('onRequest', async request => {
    // Only the app's requests are listed, not calls to /control or a browser's preflight requests.
    if (request.method === 'OPTIONS' || request.url.startsWith('/control/')) {
      return;
    }
    const { method, url, headers } = request;
    const row: RequestRow = {
      number: backEnd.requests.length + 1,
      time: backEnd.clock.now(),
      user: backEnd.personOf(headers.authorization)?.user,
      method,
      path: url,
      key: headers['idempotency-key']?.toString(),
    };
    backEnd.requests.push(row);
    pendingRequests.set(request, { row });
  });

  // Runs after parsing, since a fault may depend on the body. Requests without a row skip this, so
  // faults never hit the control calls that set and end them.
  app.addHook('preHandler', async (request, reply) => {
    const pending = pendingRequests.get(request);
    if (!pending) {
      return;
    }
    const { row } = pending;
    if (request.isMultipart()) {
      const file = await sentFile(request);
      pending.file = file;
      // Lists the name, type and size, not the bytes.
      row.body = file && { file: file.name, type: file.type, size: file.bytes.length };
    } else if (!row.path.startsWith('/oauth/')) {
      // Requests to /oauth/ contain passwords and tokens, which must not be listed.
      row.body = request.body;
    }
    const fault = backEnd.faults.take(request.method, request.url, row.user, row.body);
    row.fault = fault?.id;
    pending.fault = fault;
    // Refusing here keeps the handler from running, so nothing changes. The refusal still passes
    // onSend, where the fault's delay, status or broken connection applies.
    if (fault && !fault.acts) {
      await refuse(request, reply, new Refusal('UNAVAILABLE'));
    }
  });

  // The order matters: first the delay, then the hold, then the break or the replaced status.
  app.addHook('onSend', async (request, reply, payload) => {
    const { row, fault } = pendingRequests.get(request) ?? {};
    if (fault) {
      // This timer doesn't keep the process alive.
      await wait(fault.delay, undefined, { ref: false });
    }
    if (fault?.hold) {
      await fault.cleared;
    }
    if (fault?.drop) {
      // Returns before the row gets a status, which marks the answer as lost.
      request.raw.socket.destroy();
      return payload;
    }
    // Replaces even the answer of a handler that has run. It precedes the next lines so that the
    // row shows the status really sent.
    if (fault?.status) {
      reply.status(fault.status).type('application/json; charset=utf-8');
    }
    if (row) {
      row.status = reply.statusCode;
    }
    if (!fault?.status) {
      // Only strings are measured, so streams and buffers pass unchanged.
      const isLarge = typeof payload === 'string' && payload.length > SMALLEST_COMPRESSED;
      if (!isLarge || !/\bgzip\b/.test(String(request.headers['accept-encoding']))) {
        return payload;
      }
      reply.header('content-encoding', 'gzip');
      return compress(payload);
    }
    const standard = new Refusal('UNAVAILABLE').body(languageOf(request.headers['accept-language']));
    // A 204 must not have a body.
    return fault.status === 204 ? null : JSON.stringify(fault.body ?? standard);
  });

  app.setErrorHandler<Error & { statusCode?: number }>((error, request, reply) => {
    const { row } = pendingRequests.get(request) ?? {};
    if (row) {
      row.reason = error.message;
    }
    if (error instanceof Refusal) {
      return refuse(request, reply, error);
    }
    // Covers errors of Fastify itself, such as 415 for an unknown content type, which becomes
    // INVALID.
    if (error.statusCode && error.statusCode < 500) {
      return refuse(request, reply, new Refusal(error.statusCode === 413 ? 'TOO_LARGE' : 'INVALID'));
    }
    console.error(`${request.method} ${request.url} failed:`, error);
    return refuse(request, reply, new Refusal('FAILED'));
  });

  app.setNotFoundHandler((request, reply) =>
    webRoot && ['GET', 'HEAD'].includes(request.method) && !API.test(request.url)
      ? sendWebFile(webRoot, request.url, reply, backEnd.startedAt)
      : refuse(request, reply, new Refusal('NOT_FOUND')),
  );

  addOAuth(app, backEnd);
  addControl(app, backEnd);
  app.get('/help/:topic', (request, reply) =>
    reply.type('text/html; charset=utf-8').send(messagePage(languageOf(request.headers['accept-language']), NO_HELP)),
  );

  for (const route of ROUTES) {
    app.route({
      method: route.method,
      url: route.path,
      handler: (request, reply) => {
        const pending = pendingRequests.get(request);
        // The hook gives no row to paths under /control/, so a route placed there would end here.
        if (!pending) {
          throw new Error("This request didn't pass the onRequest hook.");
        }
        const { headers, body, protocol, host: ownHost } = request;
        const call = new Call({
          backEnd,
          person: backEnd.personOf(headers.authorization),
          language: languageOf(headers['accept-language']),
          origin: `${protocol}://${ownHost}`,
          params: request.params as Record<string, string>,
          query: request.query as Record<string, string | string[] | undefined>,
          version: headers['if-match'],
          body,
          file: pending.file,
        });
        // answerRoute returns no promise, so a route finishes its change before another request's
        // handler can start.
        return sendAnswer(reply, answerRoute(route, call, pending.row, headers));
      },
    });
  }

  const topic = addTenantTopic(app.server, backEnd);
  try {
    await app.listen({ port, host });
  } catch (error) {
    // The topic was attached before listening, so a failed start has to close it too.
    topic.close();
    throw (error as NodeJS.ErrnoException).code === 'EADDRINUSE'
      ? new Error(`Port ${port} is taken by another program: stop that one, or choose another port.`)
      : error;
  }
  const address = app.server.address();
  const actualPort = typeof address === 'object' && address ? address.port : port;
  return {
    url: `http://${host === '0.0.0.0' ? '127.0.0.1' : host}:${actualPort}`,
    port: actualPort,
    people: PEOPLE.map(person => (mayUseApp(person) ? person.name : `${person.name} (whom the app turns away)`)),
    password: PASSWORD,
    // Closing the app ends its HTTP connections but not those upgraded to WebSocket, so the topic
    // is closed as well.
    async close() {
      topic.close();
      await app.close();
    },
  };
}
