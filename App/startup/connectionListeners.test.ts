import { expect, it } from 'vitest';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { selectVisitsOfToday } from '#/data/workList/workListSelectors';
import { setupPhone } from '#/test/support/setupPhone';

const { server, phone } = setupPhone({ isLocked: true });

it.each(['/api/sync', '/referenceData/'])(
  'one answer to %s that was lost at the start keeps the nurse neither offline nor without her day',
  async path => {
    await server.disturb({ path, drop: true });
    await phone.unlock();
    expect(selectCanPerformOnline(phone.state)).toBe(false);
    await phone.until(() => selectCanPerformOnline(phone.state));
    expect(selectVisitsOfToday(phone.state)).not.toEqual([]);
  },
);
