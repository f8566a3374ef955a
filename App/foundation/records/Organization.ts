/*
 * Describes an organization as a care provider with an address; its yup schema merges the schemas
 * of both and adds the name and the required `active` flag.
 */
import { defaultStringSchema, requiredBooleanSchema } from '#/foundation/schema/schemaBuilders';
import { addressValidation, type Address } from './Address';
import { careProviderValidation, type CareProvider } from './CareProvider';

export interface Organization extends CareProvider, Address {
  name?: string;
  active: boolean;
}

export const organizationValidation = () =>
  careProviderValidation()
    .concat(addressValidation())
    .shape({ name: defaultStringSchema(), active: requiredBooleanSchema() });
