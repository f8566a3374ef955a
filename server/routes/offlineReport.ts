import type { Call } from '../Call.ts';
import { Refusal } from '../Refusal.ts';
import type { Route } from '../Route.ts';

/** Reports are only looked at, under /control/requests; what they tell of is no change, so the ledger lacks them. */
const receive = (path: string, isList: boolean): Route => ({
  method: 'POST',
  path,
  answer: (call: Call) => {
    if (Array.isArray(call.body()) !== isList) {
      throw new Refusal('INVALID', `This report is ${isList ? 'a list' : 'one record'}.`);
    }
  },
});

export const offlineReportRoutes: Route[] = [
  receive('/offlineReport', false),
  receive('/offlineReport/failed', true),
  receive('/offlineReport/sync', false),
];
