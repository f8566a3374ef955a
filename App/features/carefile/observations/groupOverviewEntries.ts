import { isBloodPressureCode } from '#/foundation/codes/observationCodes';
import type { Observation } from '#/foundation/records/Observation';
import type { ObservationMapEntry } from '#/foundation/records/ObservationMapEntry';
import type { ObservationSetEntry } from '#/foundation/records/ObservationSetEntry';

export interface OverviewGroup {
  key: ObservationSetEntry;
  /** Two for the blood pressure, otherwise one. */
  observations: Observation[];
}

/** Sorted as in the templates. Observations without a template are left out. */
export function groupOverviewEntries(entries: readonly ObservationMapEntry[]): OverviewGroup[] {
  const groups: OverviewGroup[] = [];
  for (const { key, value } of entries) {
    const pair = isBloodPressureCode(key?.code) && groups.find(group => isBloodPressureCode(group.key.code));
    if (pair) {
      pair.observations.push(value);
    } else if (key) {
      groups.push({ key, observations: [value] });
    }
  }
  return groups.sort((a, b) => a.key.order - b.key.order);
}
