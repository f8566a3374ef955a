/*
 * Serves the tenant's status, its help links and banners, and accepts statistics calls without
 * keeping anything.
 */
import type { Route } from '../Route.ts';

export const tenantRoutes: Route[] = [
  { method: 'GET', path: '/api/status', answer: call => call.backEnd.tenant },
  {
    method: 'GET',
    path: '/api/ui/config',
    // The links are built on the origin of the call, so they lead back to the address through
    // which the app was reached.
    answer: ({ origin }) => ({
      helpConfig: {
        manualUrlNl: `${origin}/help/handleiding`,
        manualUrlFr: `${origin}/help/manuel`,
        helpdeskUrlNl: `${origin}/help/helpdesk-nl`,
        helpdeskUrlFr: `${origin}/help/helpdesk-fr`,
      },
    }),
  },
  { method: 'GET', path: '/banner.json', open: true, answer: call => call.backEnd.banners },
  // Usage statistics are discarded.
  { method: 'GET', path: '/matomo.php', open: true, answer: () => undefined },
  { method: 'POST', path: '/matomo.php', open: true, answer: () => undefined },
  { method: 'POST', path: '/ui/metrics', open: true, answer: () => undefined },
];
