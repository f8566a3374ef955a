import type { DayPart } from '../../App/foundation/records/DayPart.ts';
import { DAY_PARTS, TOURS } from '../kinds.ts';
import type { Store } from '../Store.ts';
import { seedId } from './numbers.ts';

const dayPart = (description: string, startTime: string, endTime: string, active = true): DayPart => ({
  resourceId: seedId(`dayPart/${description}`),
  version: 1,
  description,
  startTime,
  endTime,
  active,
});

/** No part of the day covers the night. */
export const MORNING = dayPart('Voormiddag', '06:00', '12:00');
export const AFTERNOON = dayPart('Namiddag', '12:00', '17:00');
export const EVENING = dayPart('Avond', '17:00', '22:00');
const LATE_SHIFT = dayPart('Late dienst', '20:00', '00:00', false);

export const tourOf = ({ resourceId, description }: DayPart) => ({
  resourceId: seedId(`tour/${description}`),
  version: 1,
  description: `Ronde ${description.toLowerCase()}`,
  daypartResourceId: resourceId,
});

export function addPlanning(store: Store) {
  [MORNING, AFTERNOON, EVENING, LATE_SHIFT].forEach(part => store.create(DAY_PARTS, part));
  [MORNING, AFTERNOON, EVENING].forEach(part => store.create(TOURS, tourOf(part)));
}
