/*
 * Lists the tours as stored and the parts of the day with a description in the caller's language,
 * in place of all their translations.
 */
import { DAY_PARTS, TOURS } from '../kinds.ts';
import type { Route } from '../Route.ts';

export const planningRoutes: Route[] = [
  { method: 'GET', path: '/api/tour', answer: call => call.all(TOURS) },
  {
    method: 'GET',
    path: '/api/daypart',
    answer: call => call.all(DAY_PARTS).map(({ texts, ...part }) => ({ ...part, description: texts[call.language] })),
  },
];
