import { object } from 'yup';

import {
  defaultStringSchema,
  requiredNumberSchema,
  requiredResourceIdSchema,
} from '#/foundation/schema/schemaBuilders';

/** The fields that all records of the server share. */
export interface DomainBaseType {
  resourceId: string;
  /** Sent with an update, which the server refuses if the record has changed since. */
  version: number;
  createdBy?: string;
  createdOn?: string;
  updatedBy?: string;
  updatedOn?: string;
}

export const domainBaseTypeValidation = () =>
  object({
    resourceId: requiredResourceIdSchema(),
    version: requiredNumberSchema(),
    createdBy: defaultStringSchema(),
    createdOn: defaultStringSchema(),
    updatedBy: defaultStringSchema(),
    updatedOn: defaultStringSchema(),
  });
