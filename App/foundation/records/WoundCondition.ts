/*
 * Describes a wound, makes a new one for a care plan, checks it and puts it into words.
 * `describeWoundCondition` joins the type and the place with " - ", as in "Decubitus - Hiel", and
 * `findWoundPlace` splits such a text at " -", so the two separators have to stay in step.
 */
import { array, object, string } from 'yup';

import { i18n } from '#/localisation/i18n';
import { ClinicalStatus } from '#/foundation/codes/ClinicalStatus';
import {
  defaultDateSchema,
  defaultResourceIdSchema,
  requiredBooleanSchema,
  requiredDateSchema,
  requiredResourceIdSchema,
  requiredStringSchema,
} from '#/foundation/schema/schemaBuilders';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { codeableConceptTypeValidation } from './CodeableConcept';
import type { CodeableConcept } from './CodeableConcept';
import type { CodingType } from './CodingType';
import type { Condition } from './Condition';
import { patientRecordItemValidation } from './PatientRecordItem';

/** `identification` is the type of wound. */
export interface WoundCondition extends Condition {
  /**
   * A new wound starts without it, but the schemas require it.
   */
  location?: CodeableConcept;
  /** The origin of the wound. */
  cause?: CodeableConcept;
  code?: CodingType[];
}

/**
 * Makes an active wound that began today. The type and the place are still missing, so it doesn't
 * pass the schema until both are filled in.
 */
export const defaultWoundConditionCreateRequest = (
  carePlanResourceId: string,
  patientResourceId: string,
): WoundCondition => ({
  carePlanResourceId,
  patientResourceId,
  clinicalStatus: ClinicalStatus.ACTIVE,
  onsetDate: DateFormatter.formatToInternationalDate(),
  category: [{ code: 'encounter-diagnosis' }],
  treatedInCooperation: false,
});

/** Interventions store this text to name the wound that they treat. */
export const describeWoundCondition = ({
  identification,
  location,
}: Pick<WoundCondition, 'identification' | 'location'>): string =>
  [identification?.codeText ?? '', ...(location ? [location.codeText] : [])].join(' - ');

/** Returns the last part of that text: the place of the wound, which may contain a hyphen ("Avant-bras"). */
export const findWoundPlace = (description = ''): string => description.split(' -').at(-1) ?? '';

/**
 * `default(undefined)` keeps yup from building an object for a missing type, place or cause: the
 * error then falls on `location` itself, and a missing cause passes. The clinical status isn't
 * compared with the known ones.
 */
export const woundConditionCreateRequestValidation = () => {
  const required = i18n.t('form.validation.required');
  return object({
    resourceId: defaultResourceIdSchema(),
    carePlanResourceId: requiredResourceIdSchema(),
    patientResourceId: requiredResourceIdSchema(),
    clinicalStatus: requiredStringSchema(),
    onsetDate: requiredDateSchema(),
    abatementDate: defaultDateSchema(),
    note: string(),
    category: array(),
    treatedInCooperation: requiredBooleanSchema(),
    identification: codeableConceptTypeValidation().default(undefined).required(required),
    location: codeableConceptTypeValidation().default(undefined).required(required),
    cause: codeableConceptTypeValidation().default(undefined).optional(),
  });
};

/**
 * Where both schemas have a field, the one of the record item wins. It also makes `version`
 * required, so a change without it is refused.
 */
export const woundConditionUpdateRequestValidation = () =>
  woundConditionCreateRequestValidation().shape({ ...patientRecordItemValidation().fields, code: array() });
