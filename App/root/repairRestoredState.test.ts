import { expect, it } from 'vitest';
import { selectVisitsOfToday } from '#/data/workList/workListSelectors';
import type { Visit } from '#/foundation/records/Visit';
import { setupPhone } from '#/test/support/setupPhone';

const { phone } = setupPhone();

it('finds the whole day again, though records on the disk lack what every screen counts on', async () => {
  const before = selectVisitsOfToday(phone.state);
  const [withoutActs, withoutPatient, withoutCode, ...others] = before.map(({ resourceId }) => resourceId);
  const damages: Record<string, (visit: Visit) => object> = {
    [withoutActs!]: visit => ({ ...visit, interventions: null }),
    [withoutPatient!]: visit => ({ ...visit, patient: undefined }),
    [withoutCode!]: visit => ({ ...visit, interventions: [{ resourceId: 'act', code: null }, ...visit.interventions] }),
  };
  await phone.whenStored();
  phone.kill();
  await phone.rewriteDisk(({ id, value }) => {
    const record = JSON.parse(value) as Visit;
    const damage = id.startsWith('workList/') ? damages[record.resourceId] : undefined;
    return damage ? JSON.stringify(damage(record)) : value;
  });
  await phone.open();

  const after = selectVisitsOfToday(phone.state);
  expect(after.map(({ resourceId }) => resourceId)).toEqual([withoutActs, withoutCode, ...others]);
  expect(after[0]!.interventions).toEqual([]);
  expect(after[1]!.interventions).toEqual(before[2]!.interventions);
  expect(after.slice(2)).toEqual(before.slice(3));
});
