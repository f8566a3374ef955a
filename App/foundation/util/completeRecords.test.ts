/*
 * Checks the ids that `completeVisits` gives to interventions that arrive without one.
 */
import { expect, test } from 'vitest';

import { anIntervention, aVisit } from '#/foundation/records/fixtures';
import { completeVisits } from './completeRecords';

test('care acts that come without an id can be told apart, and are recognised at the next reading', () => {
  const { code } = anIntervention();
  const toilet = anIntervention({ resourceId: undefined });
  const wound = anIntervention({ resourceId: undefined, code: { ...code, code: 'WO_EENVOUD_1' } });
  // Each reading gets its own clones, so an id can't carry over through a shared object.
  const read = (...interventions: object[]) =>
    completeVisits([
      aVisit({ interventions: structuredClone(interventions) as (typeof toilet)[] }),
    ])[0]!.interventions.map(({ resourceId }) => resourceId);

  const [first, second, third] = read(wound, toilet, wound);
  expect(new Set([first, second, third]).size).toBe(3);
  // An extra act in front and another order don't matter: the first wound act again gets `first`,
  // the second `third`.
  expect(read(anIntervention({ code: { ...code, code: 'BAD' } }), toilet, wound, wound).slice(1)).toEqual([
    second,
    first,
    third,
  ]);
});
