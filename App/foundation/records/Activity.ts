import { object } from 'yup';

import { defaultBooleanSchema, requiredStringSchema } from '#/foundation/schema/schemaBuilders';
import { isObject } from '#/foundation/util/isObject';
import { medicationRequestValidation, type MedicationRequest } from './MedicationRequest';

/** A treatment activity of the care plan. */
export interface Activity {
  codeText: string;
  medicationRequest?: MedicationRequest;
  editable?: boolean;
}

export const defaultActivity = (): Partial<Activity> => ({});

// The form always sends the medication's fields; they only count when one of them is filled in.
const hasValue = (medicationRequest: unknown): boolean =>
  isObject(medicationRequest) && Object.values(medicationRequest).some(Boolean);

export const activityValidation = () =>
  object({
    codeText: requiredStringSchema(),
    medicationRequest: medicationRequestValidation()
      .transform((_value: unknown, original: unknown) => (hasValue(original) ? _value : undefined))
      .default(undefined),
    editable: defaultBooleanSchema(),
  });
