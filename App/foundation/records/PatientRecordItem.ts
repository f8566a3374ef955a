/*
 * Defines what the items of a patient's file have in common and builds the matching yup schema on
 * top of the one for records. Types add their own fields by extending the interface.
 */
import { object, string } from 'yup';

import { i18n } from '#/localisation/i18n';
import type { ConfidentialityType } from '#/foundation/codes/ConfidentialityType';
import {
  defaultStringSchema,
  requiredResourceIdSchema,
  requiredStringSchema,
} from '#/foundation/schema/schemaBuilders';
import { domainBaseTypeValidation, type DomainBaseType } from './DomainBaseType';
import type { PractitionerRole } from './PractitionerRole';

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

/**
 * `author` and `owner` are objects without declared fields, so only their presence is checked, not
 * their contents. A missing one stays undefined and is refused.
 */
export const patientRecordItemValidation = () => {
  // Translated at each call, so the message follows the current language.
  const required = i18n.t('form.validation.required');
  return domainBaseTypeValidation().shape({
    patientResourceId: requiredResourceIdSchema(),
    registrationDate: string(),
    description: defaultStringSchema(),
    language: requiredStringSchema(),
    author: object().required(required),
    owner: object().required(required),
    confidentiality: requiredStringSchema(),
    note: string(),
  });
};
