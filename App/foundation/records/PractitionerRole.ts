import { string } from 'yup';

import { i18n } from '#/localisation/i18n';
import { RoleCode } from '#/foundation/codes/RoleCode';
import { careProviderValidation, type CareProvider } from './CareProvider';
import { organizationValidation, type Organization } from './Organization';
import { practitionerValidation, type Practitioner } from './Practitioner';

/** A person in a role. Authors, owners, executors and colleagues are all stored like this. */
export interface PractitionerRole extends CareProvider {
  code?: RoleCode;
  practitioner: Practitioner;
  organization?: Organization;
}

// Without `default(undefined)`, yup would validate a missing record as an empty one, field by field.
export const practitionerRoleValidation = () =>
  careProviderValidation().shape({
    code: string().oneOf(Object.values(RoleCode)),
    practitioner: practitionerValidation().default(undefined).required(i18n.t('form.validation.required')),
    organization: organizationValidation().default(undefined),
  });
