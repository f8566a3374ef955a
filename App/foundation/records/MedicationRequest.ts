/*
 * Describes a medication of a patient and builds the yup schema that checks it. The schema starts
 * from the shared one for records, but declares the id and version again with the default
 * builders, so that a new medication passes without them.
 */
import { array } from 'yup';

import {
  defaultNumberSchema,
  defaultResourceIdSchema,
  defaultStringSchema,
  requiredBooleanSchema,
  requiredResourceIdSchema,
  requiredStringSchema,
} from '#/foundation/schema/schemaBuilders';
import { codingTypeValidation, type CodingType } from './CodingType';
import { domainBaseTypeValidation, type DomainBaseType } from './DomainBaseType';

/** A new one has no `resourceId` and `version`. */
export interface MedicationRequest extends Partial<DomainBaseType> {
  patientResourceId: string;
  medicationName: string;
  medicationCodes?: CodingType[];
  dosage?: string;
  description?: string;
  deleted: boolean;
}

/**
 * A missing `deleted` becomes false while yup casts the value, so the required rule doesn't refuse
 * it.
 */
export const medicationRequestValidation = () =>
  domainBaseTypeValidation().shape({
    resourceId: defaultResourceIdSchema(),
    version: defaultNumberSchema(),
    patientResourceId: requiredResourceIdSchema(),
    medicationName: requiredStringSchema(),
    medicationCodes: array(codingTypeValidation()),
    dosage: defaultStringSchema(),
    description: defaultStringSchema(),
    deleted: requiredBooleanSchema().default(false),
  });
