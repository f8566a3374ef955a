/*
 * Accepts the reports that an offline client sends about its queue, its failed requests and its
 * synchronisation. Each route differs in path and expected shape alone.
 */
import type { Route } from '../Route.ts';
import { count, freeText, listOf, present, record, text } from '../shapes.ts';
import type { Shape } from '../shapes.ts';

/** Reports are checked but not stored: /control/requests shows them. */
const receive = (path: string, shape: Shape): Route => ({
  method: 'POST',
  path,
  // The parsed body isn't returned, so an accepted report gets an answer without content.
  answer: call => {
    call.body(shape);
  },
});

/**
 * Shared names for one shape: all four counts belong to the queue report, which the first route
 * checks.
 */
const queueCounts = { succeededCount: count, invalidCount: count, failedCount: count, processedCount: count };

const syncCounts = {
  syncedCount: count,
  noUpdateNeededCount: count,
  addedCount: count,
  deletedCount: count,
  updatedCount: count,
  failedCount: count,
};

export const offlineReportRoutes: Route[] = [
  receive('/offlineReport', record(queueCounts)),
  receive('/offlineReport/failed', listOf(record({ request: present, action: text, timestamp: present }))),
  receive('/offlineReport/sync', record({ ...syncCounts, duration: listOf(freeText), error: listOf(present) })),
];
