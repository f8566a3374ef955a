import { object } from 'yup';

import {
  defaultStringSchema,
  requiredNumberSchema,
  requiredResourceIdSchema,
} from '#/foundation/schema/schemaBuilders';

/** The head of every record that the server stores. */
export interface DomainBaseType {
  resourceId: string;
  /** Sent back as the version to match when the record is updated. */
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
