import type { Observation } from './Observation';
import type { ObservationSetEntry } from './ObservationSetEntry';

export interface ObservationMapEntry {
  /** Absent when no template knows the observation's code. */
  key?: ObservationSetEntry;
  value: Observation;
}
