import type { ExecutedLocationType } from '#/foundation/codes/ExecutedLocationType';
import type { Address } from './Address';

/** A stay at another address than the domicile. */
export interface Residence {
  resourceId: string;
  version: number;
  patientResourceId: string;
  /** The kind of care location that the stay stands for. */
  category?: ExecutedLocationType;
  name?: string;
  address?: Address;
  boundsPeriod?: { startDate: string; endDate?: string };
}
