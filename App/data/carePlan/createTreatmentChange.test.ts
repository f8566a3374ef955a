/*
 * Tests changes of a single treatment against the test server. `open` starts a change, `write`
 * alters the plan behind its back, and `readTexts` joins the stored code texts into one string to
 * compare. The plan is shared, so it is reset to A, B, C before each test.
 */
import { beforeEach, expect, it } from 'vitest';
import type { Activity } from '#/foundation/records/Activity';
import type { CarePlan } from '#/foundation/records/CarePlan';
import { Clock } from '#/server/Clock';
import { GOOSSENS_PLAN } from '#/server/seed/carePlanIds';
import { namedPatients } from '#/server/seed/patients';
import { setupPhone } from '#/test/support/setupPhone';
import { CarePlanAPI } from './CarePlanAPI';
import { createTreatmentChange, TreatmentGone } from './createTreatmentChange';

const { server } = setupPhone();
const { GOOSSENS } = namedPatients(new Clock());

const treatments = ['A', 'B', 'C'].map((codeText): Activity => ({ codeText }));
const [, B] = treatments as [Activity, Activity, Activity];

const read = () => CarePlanAPI.findById(GOOSSENS.resourceId, GOOSSENS_PLAN);
const write = async (activities: Activity[]): Promise<CarePlan> =>
  CarePlanAPI.update(GOOSSENS.resourceId, { ...(await read()), activities });
const readTexts = async () => (await read()).activities?.map(({ codeText }) => codeText).join('');
const open = (treatment?: Activity, index = 0) =>
  createTreatmentChange(GOOSSENS.resourceId, GOOSSENS_PLAN, treatment && { treatment, index });

beforeEach(async () => {
  await write(treatments);
});

it('changes and deletes the treatment that was opened, wherever it stands by now', async () => {
  const change = open(B, 1);
  // Moves B from index 1 to 2, so the index it was opened with now points at A.
  await write([{ codeText: 'new' }, ...treatments]);
  await change.save({ codeText: 'b' });
  expect(await readTexts()).toBe('newAbC');
  // The plan equals what the save sent, so the change now looks for `b` instead of B.
  await change.remove();
  expect(await readTexts()).toBe('newAC');
});

it('sends nothing when the treatment is gone', async () => {
  const change = open(B, 1);
  await write([{ codeText: 'A' }, { codeText: 'C' }]);
  await expect(change.save({ codeText: 'b' })).rejects.toThrow(TreatmentGone);
  await expect(change.remove()).rejects.toThrow(TreatmentGone);
  expect(await readTexts()).toBe('AC');
});

it('adds a treatment once, although the answers of the first attempt were lost', async () => {
  const change = open();
  // The server stores the plan, but its answer gets lost: the save fails although D was added.
  await server.disturb({ method: 'PUT', path: '/carePlan/', acts: true, drop: true, times: 2 });
  await expect(change.save({ codeText: 'D' })).rejects.toMatchObject({ reason: 'CONNECTION_ERROR' });
  // D is recognised as sent before and replaced at index 3. Appending again would give `ABCDd`.
  await change.save({ codeText: 'd' });
  expect(await readTexts()).toBe('ABCd');
});
