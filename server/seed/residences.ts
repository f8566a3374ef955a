/*
 * Stores one stay in a residence for each of two named patients, linked by `patientResourceId`,
 * with bounds counted in days from the clock's today.
 */
import type { Clock } from '../Clock.ts';
import { RESIDENCES } from '../kinds.ts';
import type { Store } from '../Store.ts';
import { seedId } from './numbers.ts';
import { namedPatients } from './patients.ts';

export function addResidences(store: Store, clock: Clock) {
  const { DECLERCQ, LEMAIRE } = namedPatients(clock);
  // The bounds run from 20 days ago to 20 days ahead, so today falls in the middle of this stay
  // whatever date the clock has.
  store.create(RESIDENCES, {
    resourceId: seedId('residence/declercq'),
    patientResourceId: DECLERCQ.resourceId,
    category: 'RESIDENCE_DAY_CARE',
    name: 'Dagcentrum De Vlierbes',
    address: { street: 'Vlierbeslaan', number: '40', postalCode: '1760', city: 'Roosdaal', country: 'be' },
    boundsPeriod: { startDate: clock.day(-20), endDate: clock.day(20) },
  });
  // Ended before the visits that devices keep.
  store.create(RESIDENCES, {
    resourceId: seedId('residence/lemaire'),
    patientResourceId: LEMAIRE.resourceId,
    category: 'RESIDENCE_RECOVERY_HOME',
    name: 'Hersteloord Zonnebron',
    address: { street: 'Zonnebronpad', number: '3', postalCode: '1700', city: 'Dilbeek', country: 'be' },
    boundsPeriod: { startDate: clock.day(-200), endDate: clock.day(-170) },
  });
}
