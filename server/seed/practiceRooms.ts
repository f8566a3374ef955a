/*
 * Defines the practice rooms as fixed records, built once when the module loads.
 */
import type { ExecutedLocation } from '../../App/foundation/records/ExecutedLocation.ts';
import { seedId } from './numbers.ts';

/**
 * The id comes from the description alone, so each room needs its own. The given address is spread
 * after the country, so an address that names a country replaces 'be'.
 */
const practiceRoom = (
  description: string,
  type: ExecutedLocation['type'],
  address: ExecutedLocation['address'],
): ExecutedLocation => ({
  resourceId: seedId(`practiceRoom/${description}`),
  type,
  address: { country: 'be', ...address },
  description,
  automaticLocation: false,
});

export const WILGENHOF_ROOM = practiceRoom('Praktijk Wilgenhof', 'PRACTICE_ROOM_GROUP', {
  street: 'Wilgenhofstraat',
  number: '12',
  postalCode: '1750',
  city: 'Lennik',
});

/**
 * Holds the same object as WILGENHOF_ROOM, not a second copy.
 */
export const PRACTICE_ROOMS: readonly ExecutedLocation[] = [
  WILGENHOF_ROOM,
  practiceRoom('Polikliniek Beukendal', 'PRACTICE_ROOM_OUTPATIENT_CLINIC', {
    street: 'Beukendal',
    number: '1',
    postalCode: '1500',
    city: 'Halle',
  }),
];
