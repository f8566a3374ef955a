/*
 * Runs a visit with two photos through the outbox against a test server and checks what the
 * listeners do once both files are settled. Each case waits until no unsent files remain, then
 * compares the tracked document events and the message shown to the nurse.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { createNurseActions } from '#/test/support/createNurseActions';
import { setupPhone } from '#/test/support/setupPhone';
import { getFlashMessage } from '#/device/flashMessages.node';

const { server, phone } = setupPhone();
const { planned, executeWithPhotos } = createNurseActions(server, phone);
afterEach(() => void vi.restoreAllMocks());

it.each([
  ['when both arrive', 0, 'successfully uploaded', undefined],
  ['when one is refused, which the nurse is told', 1, 'failed to upload', 'Deze foto is beschadigd.'],
])('the analytics count a document with two files once, %s', async (_, refused, outcome, message) => {
  const trackEvent = vi.spyOn(MatomoTracker, 'trackEvent');
  const body = { uniqueId: '1', code: 'INVALID', message };
  // The first case passes 0 for times, so both uploads go through; the second refuses one of them.
  await server.disturb({ path: '/upload$', status: 400, times: refused, body });
  await executeWithPhotos(planned()[0]!, 'a.jpg', 'b.jpg');
  await phone.until(() => phone.state.sync.unsentFiles.length === 0);
  const actions = trackEvent.mock.calls
    .filter(([category]) => category === AnalyticsCategories.DOCUMENT)
    .map(([, action]) => action);
  // An array of one element also fails on a second event, such as one for each file.
  expect(actions).toEqual([expect.stringContaining(outcome)]);
  expect(getFlashMessage()?.message).toBe(message);
});
