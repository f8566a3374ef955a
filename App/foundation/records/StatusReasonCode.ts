/*
 * Describes a cancellation reason, checks it, and makes one from an entry of the reference data.
 * The mapping fills in the code system itself, so the caller supplies nothing but a code and a
 * description.
 */
import { object } from 'yup';

import { ReferenceDataConceptType } from '#/foundation/codes/ReferenceDataConceptType';
import { defaultBooleanSchema, defaultStringSchema, requiredStringSchema } from '#/foundation/schema/schemaBuilders';

/** Why a visit was cancelled. */
export interface StatusReasonCode {
  code: string;
  display?: string;
  system: string;
  userSelected?: boolean;
}

/**
 * Built on each call, because a schema keeps its messages in the language in which it was made.
 */
export const statusReasonCodeValidation = () =>
  object({
    code: requiredStringSchema(),
    display: defaultStringSchema(),
    system: requiredStringSchema(),
    userSelected: defaultBooleanSchema(),
  });

/** `reason` is an entry of the reference data. */
export const mapToStatusReasonCode = (reason: { code: string; description: string }): StatusReasonCode => ({
  code: reason.code,
  display: reason.description,
  system: ReferenceDataConceptType.ENCOUNTER_STATUS_REASONS,
  userSelected: true,
});
