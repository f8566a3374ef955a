/*
 * Builds the parts of the day and one tour for each active part, then puts both in the store. Ids
 * are built from the Dutch text, so two day parts must not share it.
 */
import { DAY_PARTS, TOURS } from '../kinds.ts';
import type { NamedDayPart } from '../kinds.ts';
import type { Store } from '../Store.ts';
import type { Texts } from '../Texts.ts';
import { seedId } from './numbers.ts';

const dayPart = (texts: Texts, startTime: string, endTime: string, active = true) => ({
  resourceId: seedId(`dayPart/${texts.nl}`),
  version: 1,
  texts,
  startTime,
  endTime,
  active,
});

/** No part of the day covers the night. */
export const MORNING = dayPart({ nl: 'Voormiddag', fr: 'Matin', en: 'Morning' }, '06:00', '12:00');
export const AFTERNOON = dayPart({ nl: 'Namiddag', fr: 'Après-midi', en: 'Afternoon' }, '12:00', '17:00');
export const EVENING = dayPart({ nl: 'Avond', fr: 'Soir', en: 'Evening' }, '17:00', '22:00');
/**
 * The end is written as '00:00', so compared as text it comes before the start.
 */
const LATE_SHIFT = dayPart({ nl: 'Late dienst', fr: 'Service du soir', en: 'Late shift' }, '20:00', '00:00', false);

/**
 * A tour holds only the id of its day part. MORNING gives the description 'Ronde voormiddag'.
 */
export const tourOf = ({ resourceId, texts }: NamedDayPart) => ({
  resourceId: seedId(`tour/${texts.nl}`),
  version: 1,
  description: `Ronde ${texts.nl.toLowerCase()}`,
  daypartResourceId: resourceId,
});

export function addPlanning(store: Store) {
  [MORNING, AFTERNOON, EVENING, LATE_SHIFT].forEach(part => store.create(DAY_PARTS, part));
  // LATE_SHIFT is inactive and gets no tour.
  [MORNING, AFTERNOON, EVENING].forEach(part => store.create(TOURS, tourOf(part)));
}
