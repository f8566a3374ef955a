import type { Route } from '../Route.ts';

export const clientVersionRoutes: Route[] = [
  // The app's test of whether it is online: exactly 200.
  { method: 'GET', path: '/clientVersion', open: true, answer: () => ({ status: 'UP' }) },
  { method: 'GET', path: '/clientVersion/ANDROID', open: true, answer: call => call.backEnd.clientVersion },
];
