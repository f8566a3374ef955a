/*
 * Lets a caller on the same machine reset the back end, inject faults, end sign-ins and read the
 * recorded rows. The routes form one Fastify plugin, whose hook turns away other machines before a
 * handler runs. The handlers keep no state of their own: they read or replace fields of the
 * `BackEnd` they are given.
 */
import type { FastifyInstance } from 'fastify';

import type { BackEnd } from './BackEnd.ts';
import type { FaultRequest } from './Faults.ts';
import { Refusal } from './Refusal.ts';
import { PEOPLE } from './seed/people.ts';
import { isDate } from './shapes.ts';

/**
 * The last form is an IPv4 address as a socket that listens on IPv6 reports it.
 */
const LOOPBACK = ['127.0.0.1', '::1', '::ffff:127.0.0.1'];

/** `since` is the number of the last row that the caller has seen. */
const rowsSince = <Row extends { number: number }>(rows: Row[], query: unknown) => {
  // Without `since` the count starts at 0; with 5 the first row returned is number 6. Text that is
  // no number becomes NaN, which gives an empty list.
  const since = Number((query as { since?: string }).since ?? 0);
  return rows.filter(({ number }) => number > since);
};

/** Adds the routes below /control, by which tests and developers steer the back end. */
export function addControl(app: FastifyInstance, backEnd: BackEnd) {
  app.register(
    async control => {
      // The hook holds for this plugin's routes alone, because `register` gives them their own
      // scope. An unknown address counts as foreign.
      control.addHook('onRequest', async request => {
        if (!LOOPBACK.includes(request.socket.remoteAddress ?? '')) {
          throw new Refusal('FORBIDDEN', 'Only from the machine it runs on.');
        }
      });

      control.post<{ Body: { today?: string } | undefined }>('/reset', async ({ body }, reply) => {
        const today = body?.today;
        if (today !== undefined && !isDate(today)) {
          throw new Refusal('INVALID', `"today" is no date: ${today}`);
        }
        backEnd.reset(today);
        return reply.status(204).send();
      });

      control.get('/faults', async () => backEnd.faults.list());
      control.post<{ Body: FaultRequest }>('/faults', async ({ body }) => ({ id: backEnd.faults.add(body) }));
      control.delete('/faults', async (_, reply) => {
        backEnd.faults.clear();
        return reply.status(204).send();
      });

      control.get('/ledger', async ({ query }) => rowsSince(backEnd.ledger, query));
      control.get('/requests', async ({ query }) => rowsSince(backEnd.requests, query));

      control.put<{ Body: Partial<BackEnd['tenant']> }>('/tenant', async ({ body }) => {
        // A field left out keeps its present value, and other fields of the body are ignored. The
        // event follows the assignment, so that listeners find the new tenant.
        const { featureFlags = backEnd.tenant.featureFlags, operationMode = backEnd.tenant.operationMode } = body;
        backEnd.tenant = { ...backEnd.tenant, featureFlags, operationMode };
        backEnd.events.emit('tenant');
        return backEnd.tenant;
      });
      control.put<{ Body: { forgets: boolean } }>('/keys', async ({ body }) => {
        backEnd.forgetsKeys = body.forgets;
        return body;
      });
      control.put('/clientVersion', async ({ body }) => (backEnd.clientVersion = body));
      control.put('/banners', async ({ body }) => (backEnd.banners = body));

      control.post<{ Body: { user?: string; refreshToken?: boolean } | undefined }>(
        '/expire',
        async ({ body }, reply) => {
          // A mistyped trigram would match no sign-in and expire nothing without a word, hence the
          // refusal. With no user, everybody's tokens expire.
          if (body?.user && !PEOPLE.some(({ user }) => user === body.user)) {
            throw new Refusal('INVALID', `Nobody has the trigram ${body.user}.`);
          }
          backEnd.signIns.expire(body?.user, body?.refreshToken ?? false);
          return reply.status(204).send();
        },
      );
    },
    { prefix: '/control' },
  );
}
