/*
 * Runs the real tracker against a test server and checks the form fields that arrive there. The
 * tracker keeps its collector, user, screen and dimensions in module variables, so they carry over
 * from step to step and from the first test to the second. The second test relies on that: the
 * collector is set by `startAnalytics` in the first one, and without it nothing is sent.
 */
import { beforeAll, expect, it, vi } from 'vitest';
import { setupServer } from '#/test/support/setupServer';
import { Config } from '#/core/config/Config';
import { ENVIRONMENTS } from '#/core/config/environments';
import { setApiAuthToken } from '#/core/http/ApiSettings';
import { Screens } from '#/core/navigation/Screens';
import { AnalyticsActions } from './AnalyticsActions';
import { AnalyticsCategories } from './AnalyticsCategories';
import { MatomoTracker } from './MatomoTracker';
import { identifyUser, startAnalytics } from './useAnalyticsSetup';

const server = setupServer();

beforeAll(async () => {
  // Must happen before `startAnalytics`, which hands the address to the tracker once.
  ENVIRONMENTS.find(({ type }) => type === Config.ENVIRONMENT)!.matomoUrl = `${server.url}/matomo.php`;
});

interface Sent {
  user?: string;
  body: Record<string, string>;
}

/** The one request that a step sends to Matomo. */
async function sentBy(step: () => void): Promise<Sent> {
  // The number of earlier requests is the offset from which the new ones are read.
  const before = await server.readRequests();
  step();
  const requests = () => server.readRequests(before.length) as Promise<Sent[]>;
  // The tracking methods return before their request is sent, so the arrival has to be polled for.
  await expect.poll(async () => (await requests())[0]?.body).toBeDefined();
  const [sent, ...others] = await requests();
  expect(others).toEqual([]);
  return sent!;
}

it('sends the start, screens and actions to Matomo, with the id of the user once the tenant is known', async () => {
  setApiAuthToken('secret');
  // Comes before the start, as in `useAnalyticsSetup`; otherwise the start event would go out
  // without 'West/77'.
  identifyUser('77', 'West');
  const start = await sentBy(startAnalytics);
  expect(start.user).toBeUndefined();
  expect(start.body).toMatchObject({
    idsite: '4',
    uid: 'West/77',
    e_c: 'Application',
    e_a: 'Application start up',
    e_v: '-1',
    dimension1: Config.APP_VERSION,
    dimension2: 'Unknown',
  });

  // Without a tenant nobody is named.
  identifyUser('77', undefined, 'bR301');
  // The empty name must send nothing: a request for it would make two, and `sentBy` accepts one.
  const view = await sentBy(() => {
    MatomoTracker.trackView('');
    MatomoTracker.trackView(Screens.EID);
  });
  expect(view.body).toMatchObject({ action_name: 'Read eID', dimension2: 'bR301' });
  expect(view.body).not.toHaveProperty('uid');

  const event = await sentBy(() =>
    MatomoTracker.trackEvent(AnalyticsCategories.WORKLIST, AnalyticsActions.CHANGE_DATE, '5 maart 2024', 3),
  );
  expect(event.body).toMatchObject({ e_a: 'Change worklist date to', e_n: '5 maart 2024', e_v: '3' });
});

it('goes on when the collector fails', async () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => undefined);
  // `send` catches the refusal and logs its status, 500, instead of letting the unawaited promise
  // reject.
  await server.disturb({ path: '/matomo.php', status: 500 });
  MatomoTracker.trackView(Screens.MORE);
  await expect.poll(() => log.mock.calls).toContainEqual(['[MatomoTracker] Not sent:', 500]);
});
