/*
 * Pairs a readable text with optional codes, and supplies a blank start value and the validation.
 */
import { array, object } from 'yup';

import { requiredStringSchema } from '#/foundation/schema/schemaBuilders';
import { codingTypeValidation, type CodingType } from './CodingType';

/** A text, and the codes with the same meaning. */
export interface CodeableConcept {
  codeText: string;
  code?: CodingType[];
}

export const defaultCodeableConcept = (): CodeableConcept => ({ codeText: '' });

/**
 * The text is required but the codes aren't; each code is checked together with the codes it
 * contains.
 */
export const codeableConceptTypeValidation = () =>
  object({ codeText: requiredStringSchema(), code: array(codingTypeValidation()) });
