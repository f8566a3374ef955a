/*
 * Checks that `findById` drops null lists, also inside a nested goal. `toEqual` ignores undefined
 * fields but not null ones, so a null left in place would fail.
 */
import { expect, it } from 'vitest';
import { setupPhone } from '#/test/support/setupPhone';
import { CarePlanAPI } from './CarePlanAPI';

const { server } = setupPhone();

it('reads a plan whose lists are null as one that holds nothing', async () => {
  const lists = { interventionRequests: null, nurseConditions: null, woundConditions: null, activities: null };
  const body = { resourceId: '1', ...lists, goals: [{ resourceId: '2', results: null }] };
  await server.disturb({ path: '/carePlan/1', status: 200, body });
  expect(await CarePlanAPI.findById('1', '1')).toEqual({ resourceId: '1', goals: [{ resourceId: '2' }] });
});
