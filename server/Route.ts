import type { IncomingHttpHeaders } from 'node:http';

import { answerOf, refusalAnswer } from './answer.ts';
import type { Answer } from './answer.ts';
import type { RequestRow } from './BackEnd.ts';
import type { Call } from './Call.ts';
import { Refusal } from './Refusal.ts';
import type { Right } from './rights.ts';

/**
 * One call of the API. The files of `routes/` export lists of these; `routes/all.ts` joins them.
 *
 *   {
 *     method: 'POST',
 *     path: '/api/visit/:id/execute',
 *     right: 'VISIT EXECUTE',
 *     ifMatch: true,
 *     key: true,
 *     answer: call => {
 *       const visit = call.getRecordToChange(VISITS, call.param('id'));
 *       if (visit.status !== 'PLANNED') throw new Refusal('ALREADY_DONE');
 *       return call.store.save(VISITS, { ...visit, ... });
 *     },
 *   }
 *
 * `answer` is synchronous, so that no other request runs in between. If it throws, everything it wrote is undone.
 * With `:patient` in the path, only records of that patient are found. `resourceRoutes` builds all routes of a plain
 * resource.
 */
export interface Route {
  method: 'GET' | 'POST' | 'PUT' | 'DELETE';
  path: string;
  /** Of several rights, one is enough. Without any, anyone who is signed in may call. */
  right?: Right | readonly Right[];
  /** Answers without sign-in. */
  open?: true;
  /** Requires `If-Match`, which is compared whenever it is sent. */
  ifMatch?: true;
  /** Requires `X-API-Version: 2`, without which other back ends send an older format. */
  secondVersion?: true;
  /** Requires `Idempotency-Key`, which is respected whenever it is sent. */
  key?: true;
  answer(call: Call): unknown;
}

const UUID = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i;

const isRemembered = ({ status }: Answer) => status < 500 && ![401, 408, 429].includes(status);

function refuse(refusal: Refusal, call: Call, row: RequestRow): Answer {
  row.reason = `${refusal.code} ${refusal.message}`.trim();
  return refusalAnswer(refusal, call.language);
}

function carryOut(route: Route, call: Call, row: RequestRow, headers: IncomingHttpHeaders): Answer {
  const { backEnd } = call;
  const { user = '', method, path, key } = row;
  try {
    if (route.right) {
      call.requireRight(...[route.right].flat());
    }
    if (route.ifMatch && headers['if-match'] === undefined) {
      throw new Refusal('INVALID', 'If-Match is missing.');
    }
    if (route.secondVersion && headers['x-api-version'] !== '2') {
      throw new Refusal('INVALID', 'X-API-Version must be 2.');
    }
    call.checkPatient();
    const { result, changes } = backEnd.store.transaction(user, () => answerOf(route.answer(call), call.language));
    if (changes.length > 0) {
      backEnd.ledger.push({
        number: backEnd.ledger.length + 1,
        time: backEnd.clock.now(),
        user,
        method,
        path: path.split('?')[0] ?? path,
        key,
        ...changes[0],
      });
    }
    return result;
  } catch (error) {
    if (!(error instanceof Refusal)) {
      throw error;
    }
    return refuse(error, call, row);
  }
}

/** Answers a request. A known idempotency key gets its first answer again. */
export function answerRoute(route: Route, call: Call, row: RequestRow, headers: IncomingHttpHeaders): Answer {
  if (!route.open && !row.user) {
    return refuse(new Refusal('SIGNED_OUT'), call, row);
  }
  const { answers } = call.backEnd;
  const path = row.path.split('?')[0] ?? row.path;
  if (!row.key || route.method === 'GET') {
    if (route.key) {
      return refuse(new Refusal('INVALID', 'Idempotency-Key is missing.'), call, row);
    }
    return carryOut(route, call, row, headers);
  }
  if (!UUID.test(row.key)) {
    return refuse(new Refusal('INVALID', 'Idempotency-Key is no UUID.'), call, row);
  }

  const name = `${row.user} ${row.key}`;
  const known = call.backEnd.forgetsKeys ? undefined : answers.get(name);
  if (known && (known.method !== row.method || known.path !== path)) {
    return refuse(new Refusal('KEY_REUSED', `First used for ${known.method} ${known.path}.`), call, row);
  }
  if (known) {
    row.repeated = true;
    return known.answer;
  }
  const answer = carryOut(route, call, row, headers);
  if (isRemembered(answer)) {
    answers.set(name, { method: row.method, path, answer });
  }
  return answer;
}
