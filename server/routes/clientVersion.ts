import type { Route } from '../Route.ts';

export const clientVersionRoutes: Route[] = [
  // The app is online when this answers exactly 200.
  { method: 'GET', path: '/clientVersion', open: true, answer: () => ({ status: 'UP' }) },
  { method: 'GET', path: '/clientVersion/ANDROID', open: true, answer: call => call.backEnd.clientVersion },
];
