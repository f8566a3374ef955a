import { array, lazy, object, type ObjectSchema } from 'yup';

import { defaultBooleanSchema, defaultStringSchema } from '#/foundation/schema/schemaBuilders';

export interface CodingType {
  system?: string;
  version?: string;
  code?: string;
  display?: string;
  /** True for the code that the nurse picked, false for codes that were added with it. */
  userSelected?: boolean;
  contains?: CodingType[];
}

export const codingTypeValidation = (): ObjectSchema<CodingType> =>
  object({
    system: defaultStringSchema(),
    version: defaultStringSchema(),
    code: defaultStringSchema(),
    display: defaultStringSchema(),
    userSelected: defaultBooleanSchema(),
    contains: array(lazy(() => codingTypeValidation())),
  });
