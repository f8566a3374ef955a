import { object } from 'yup';

import { defaultStringSchema, requiredStringSchema } from '#/foundation/schema/schemaBuilders';

export interface Address {
  street?: string;
  number?: string;
  box?: string;
  room?: string;
  country?: string;
  city?: string;
  postalCode?: string;
}

export const BELGIUM = 'be';

export const defaultAddress = (country?: string): Address => (country === undefined ? {} : { country });

/** For a new address that the nurse enters. */
export const newAddressValidation = () =>
  object({
    street: requiredStringSchema(),
    number: requiredStringSchema(),
    box: defaultStringSchema(),
    room: defaultStringSchema(),
    country: requiredStringSchema(),
    city: requiredStringSchema(),
    postalCode: requiredStringSchema(),
  });

export const addressValidation = () =>
  object({
    street: defaultStringSchema(),
    number: defaultStringSchema(),
    box: defaultStringSchema(),
    room: defaultStringSchema(),
    country: defaultStringSchema(),
    city: defaultStringSchema(),
    postalCode: defaultStringSchema(),
  });
