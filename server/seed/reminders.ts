import { REMINDERS } from '../kinds.ts';
import type { StoredReminder } from '../kinds.ts';
import type { Clock } from '../Clock.ts';
import type { Store } from '../Store.ts';
import { namedPatients } from './patients.ts';
import { seedId } from './numbers.ts';

export function plantReminders(store: Store, clock: Clock) {
  const { BENHADDOU } = namedPatients(clock);
  const oral = (name: string, reminder: Pick<StoredReminder, 'status' | 'priority'>): StoredReminder => ({
    resourceId: seedId(`reminder/${name}`),
    patientResourceId: BENHADDOU.resourceId,
    type: 'PRESCRIPTION_ORAL',
    messageCode: 'notCompleted',
    arguments: { START_DATE: clock.day(-3), LABEL: 'Oogdruppels of oogzalf' },
    remainingType: 'DATE',
    dueDate: clock.day(2),
    expired: false,
    ...reminder,
  });
  // Only the first one is for the nurse's eyes.
  store.create(REMINDERS, oral('open', { status: 'ACTIVE', priority: 'STAT' }));
  store.create(REMINDERS, oral('slight', { status: 'ACTIVE', priority: 'ROUTINE' }));
  store.create(REMINDERS, oral('done', { status: 'COMPLETED', priority: 'STAT' }));
}
