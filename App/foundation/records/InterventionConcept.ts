import { object } from 'yup';

import type { InterventionScope } from '#/foundation/codes/InterventionScope';
import { requiredStringSchema } from '#/foundation/schema/schemaBuilders';
import type { InterventionRequest } from './InterventionRequest';
import type { WoundCondition } from './WoundCondition';

/** The supervision of simple and of complex wound care. */
export const WO_TOE_EEN = 'WO_TOE_EEN_1';
export const WO_TOE_COM = 'WO_TOE_COM_1';

/** The code of an intervention, as the reference data describes it. */
export interface InterventionConcept {
  code: string;
  description: string;
  nameCode: string;
  tarificationCode: string;
  scopes?: InterventionScope[];
  prescriptionRequired?: boolean;
  withWoundcare?: boolean;
  allowedToBeExecutedByCareAssistantType1?: boolean;
  allowedToBeExecutedByCareAssistantType2?: boolean;
  /** The next three are only present on concepts that are offered for a patient. */
  interventionRequest?: InterventionRequest;
  prescriptionResourceId?: string;
  woundCondition?: WoundCondition;
}

export const visitInterventionConceptValidation = () =>
  object({
    code: requiredStringSchema(),
    description: requiredStringSchema(),
    nameCode: requiredStringSchema(),
    tarificationCode: requiredStringSchema(),
  });
