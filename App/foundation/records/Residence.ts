import type { ExecutedLocationType } from '#/foundation/codes/ExecutedLocationType';
import type { Address } from './Address';

/** A stay at an address other than the domicile. */
export interface Residence {
  resourceId: string;
  version: number;
  patientResourceId: string;
  category?: ExecutedLocationType;
  name?: string;
  address?: Address;
  boundsPeriod?: { startDate: string; endDate?: string };
}
