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
const createValidation = () =>
  careProviderValidation().shape({
    code: string().oneOf(Object.values(RoleCode)),
    practitioner: practitionerValidation().default(undefined).required(i18n.t('form.validation.required')),
    organization: organizationValidation().default(undefined),
  });

let latest: { language: string; validation: ReturnType<typeof createValidation> } | undefined;

/** Created once for each language, because a visit contains many people and a phone would need long for all of them. */
export const practitionerRoleValidation = () => {
  const { language } = i18n;
  if (latest?.language !== language) {
    latest = { language, validation: createValidation() };
  }
  return latest.validation;
};
