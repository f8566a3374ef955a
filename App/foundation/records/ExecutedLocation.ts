import { object, string } from 'yup';

import { ExecutedLocationType } from '#/foundation/codes/ExecutedLocationType';
import {
  defaultResourceIdSchema,
  requiredBooleanSchema,
  requiredStringSchema,
} from '#/foundation/schema/schemaBuilders';
import { addressValidation, defaultAddress } from './Address';
import type { Address } from './Address';

/** The place where a visit is carried out. */
export interface ExecutedLocation {
  /** Of the residence or practice room; a domicile carries the patient's. */
  resourceId?: string;
  type?: ExecutedLocationType;
  address?: Address;
  /** The name shown for the location. */
  description: string;
  /** The location that follows from the visit's patient and date. */
  automaticLocation: boolean;
}

export const executedLocationValidation = () =>
  object({
    resourceId: defaultResourceIdSchema(),
    type: string().oneOf(Object.values(ExecutedLocationType)),
    // Else a form would send an empty address where there was none.
    address: addressValidation().default(undefined),
    description: requiredStringSchema(),
    automaticLocation: requiredBooleanSchema(),
  });

/** Only for showing an address, such as a colleague's, in the form of a location. */
export const emptyDomicileExecutedLocation = (): ExecutedLocation => ({
  type: ExecutedLocationType.DOMICILE,
  address: defaultAddress(),
  description: '',
  automaticLocation: false,
});
