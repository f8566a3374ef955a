import { string } from 'yup';

import { i18n } from '#/localisation/i18n';
import { ConfidentialityType } from '#/foundation/codes/ConfidentialityType';
import {
  defaultDateSchema,
  defaultStringSchema,
  requiredResourceIdSchema,
  requiredStringSchema,
} from '#/foundation/schema/schemaBuilders';
import { domainBaseTypeValidation, type DomainBaseType } from './DomainBaseType';
import { practitionerRoleValidation, type PractitionerRole } from './PractitionerRole';

/** The fields that all items of a patient's file share. */
export interface PatientRecordItem extends DomainBaseType {
  patientResourceId: string;
  registrationDate?: string;
  description?: string;
  language: string;
  author: PractitionerRole;
  owner: PractitionerRole;
  confidentiality: ConfidentialityType;
  note?: string;
}

export const patientRecordItemValidation = () => {
  const required = i18n.t('form.validation.required');
  return domainBaseTypeValidation().shape({
    patientResourceId: requiredResourceIdSchema(),
    registrationDate: defaultDateSchema(),
    description: defaultStringSchema(),
    language: requiredStringSchema(),
    author: practitionerRoleValidation().default(undefined).required(required),
    owner: practitionerRoleValidation().default(undefined).required(required),
    confidentiality: string().oneOf(Object.values(ConfidentialityType)).required(required),
    note: string(),
  });
};
