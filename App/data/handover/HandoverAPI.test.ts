/*
 * Checks that a list the server leaves out, because the body is empty or an entry lacks it,
 * reaches the caller as an empty array.
 */
import { expect, it } from 'vitest';
import { setupPhone } from '#/test/support/setupPhone';
import { HandoverAPI } from './HandoverAPI';

const { server } = setupPhone();

it('reads missing lists in an answer as empty ones', async () => {
  await server.disturb({ path: '/handover/patients', status: 204 });
  expect(await HandoverAPI.findHandoverPatients('2026-01-01')).toEqual({ patients: [] });
  // The escaped question mark keeps `/handover/patients` out of this pattern.
  await server.disturb({ path: '/handover\\?', status: 200, body: { handoverEntries: [{ patient: {} }] } });
  expect(await HandoverAPI.findHandover('2026-01-01')).toEqual({
    handoverEntries: [{ patient: {}, journalEntries: [] }],
  });
});
