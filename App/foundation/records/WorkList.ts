import type { Visit } from './Visit';

export interface WorkListDay {
  /** "yyyy-MM-dd" */
  date: string;
  visits: Visit[];
}

/** The visits on the device. Days are in the order in which they were added. */
export interface WorkList {
  list: WorkListDay[];
}
