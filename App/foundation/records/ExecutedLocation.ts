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
  /** The id of the residence or practice room; for a domicile, the patient's id. */
  resourceId?: string;
  type?: ExecutedLocationType;
  address?: Address;
  /** The name shown for the location. */
  description: string;
  /** True when it follows from the patient and the date, false when the nurse chose it. */
  automaticLocation: boolean;
}

export const executedLocationValidation = () =>
  object({
    resourceId: defaultResourceIdSchema(),
    type: string(),
    // Without `undefined` as default, a form would send an empty address.
    address: addressValidation().default(undefined),
    description: requiredStringSchema(),
    automaticLocation: requiredBooleanSchema(),
  });

/** For displaying any address, such as a colleague's, as a location. */
export const emptyDomicileExecutedLocation = (): ExecutedLocation => ({
  type: ExecutedLocationType.DOMICILE,
  address: defaultAddress(),
  description: '',
  automaticLocation: false,
});
