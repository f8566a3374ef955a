/*
 * Fills the store with reminders for four of the named patients, in various types, priorities and
 * states of expiry. `addReminders` passes each one through `remind`, which lays the given fields
 * over common defaults, while `ends` and `written` turn day offsets into dates by the clock. The
 * ids are made from the given names alone, so each name must be unique.
 */
import type { Patient } from '../../App/foundation/records/Patient.ts';
import type { Clock } from '../Clock.ts';
import { REMINDERS } from '../kinds.ts';
import type { StoredReminder } from '../kinds.ts';
import type { Store } from '../Store.ts';
import { seedId } from './numbers.ts';
import { namedPatients } from './patients.ts';

export function addReminders(store: Store, clock: Clock) {
  const { BENHADDOU, LEMAIRE, DECLERCQ, CLAES } = namedPatients(clock);
  // `reminder` is spread last, so it can replace a default: 'done' becomes COMPLETED, and `ends`
  // brings its own `expired`.
  const remind = (
    { resourceId }: Patient,
    name: string,
    priority: StoredReminder['priority'],
    reminder: Partial<StoredReminder>,
  ) =>
    store.create(REMINDERS, {
      resourceId: seedId(`reminder/${name}`),
      patientResourceId: resourceId,
      status: 'ACTIVE',
      priority,
      expired: false,
      ...reminder,
    });
  // `expired` follows the sign of the offset: `ends(-2)` is expired, while a reminder due today,
  // at day 0, is not yet.
  const ends = (day: number) => ({ remainingType: 'DATE' as const, dueDate: clock.day(day), expired: day < 0 });
  // The app shows arguments as they are: dates must be formatted here, and `reminderRoutes` names the care acts.
  const written = (day: number) => clock.day(day).split('-').reverse().join('/');

  // With today at 2026-12-25, `written(-3)` turns 2026-12-22 into 22/12/2026.
  const oral = {
    type: 'PRESCRIPTION_ORAL' as const,
    messageCode: 'notCompleted',
    arguments: { START_DATE: written(-3), LABEL: 'EYE_1' },
    ...ends(2),
  };
  // The app must only show the first one.
  remind(BENHADDOU, 'open', 'STAT', oral);
  remind(BENHADDOU, 'slight', 'ROUTINE', oral);
  remind(BENHADDOU, 'done', 'STAT', { ...oral, status: 'COMPLETED' });

  remind(LEMAIRE, 'wound request', 'STAT', {
    type: 'WOUND_CARE_REQUEST_EXPIRED',
    messageCode: 'expired',
    ...ends(-2),
  });
  remind(LEMAIRE, 'wound photo', 'ASAP', {
    type: 'COMPLEX_WOUND_CARE_PHOTO_14_DAYS',
    messageCode: 'notExpired',
    ...ends(3),
  });
  remind(LEMAIRE, 'prescription photo', 'URGENT', { type: 'NURSE_PRESCRIPTION_PHOTO' });

  // Limited by a number of times and not by a date, so it does without `ends` and keeps the
  // default `expired: false`.
  remind(DECLERCQ, 'last times', 'URGENT', {
    type: 'INTERVENTION_REQUEST_EXPIRED',
    messageCode: 'notExpired',
    remainingType: 'TIMES',
    count: 3,
  });
  remind(CLAES, 'katz', 'ASAP', {
    type: 'CONTRACTUAL_CARE_REQUEST_REFUSED',
    messageCode: 'expired',
    arguments: { START_DATE: written(-12) },
  });
  remind(CLAES, 'orphan', 'URGENT', {
    type: 'INTERVENTION_REQUEST_ORPHAN',
    arguments: { LABEL: 'COMPR_1' },
    remainingType: 'TIMES',
    count: 1,
  });
}
