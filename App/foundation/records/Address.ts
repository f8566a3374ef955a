/*
 * Describes a postal address and checks it in two ways: strictly when the nurse types a new one,
 * leniently when it comes with another record.
 */
import { object } from 'yup';

import { defaultStringSchema, requiredTypedTextSchema } from '#/foundation/schema/schemaBuilders';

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

/**
 * Without a country the result has no `country` key at all, while `defaultAddress(BELGIUM)` gives
 * `{ country: 'be' }`.
 */
export const defaultAddress = (country?: string): Address => (country === undefined ? {} : { country });

/** For a new address that the nurse enters. */
export const newAddressValidation = () =>
  object({
    street: requiredTypedTextSchema(),
    number: requiredTypedTextSchema(),
    box: defaultStringSchema(),
    room: defaultStringSchema(),
    country: requiredTypedTextSchema(),
    city: requiredTypedTextSchema(),
    postalCode: requiredTypedTextSchema(),
  });

/**
 * Unlike `newAddressValidation`, requires no field, so that a visit with an incomplete address can
 * still be saved.
 */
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
