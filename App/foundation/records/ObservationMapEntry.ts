import type { Observation } from './Observation';
import type { ObservationSetEntry } from './ObservationSetEntry';

export interface ObservationMapEntry {
  /** Missing when no template contains the observation's code. */
  key?: ObservationSetEntry;
  value: Observation;
}
