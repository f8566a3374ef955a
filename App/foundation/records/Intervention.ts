/*
 * Describes a care act of a visit and validates it, with a choice of statuses that the caller can
 * narrow. The validation checks the act's own ids, status and texts, but of the nested records
 * only that they are objects.
 */
import { object, string } from 'yup';

import { i18n } from '#/localisation/i18n';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import type { PrescriptionSubType } from '#/foundation/codes/PrescriptionSubType';
import { defaultResourceIdSchema } from '#/foundation/schema/schemaBuilders';
import type { InterventionConcept } from './InterventionConcept';
import type { InterventionRequest } from './InterventionRequest';
import type { PractitionerRole } from './PractitionerRole';

/** One care act of a visit. */
export interface Intervention {
  resourceId?: string;
  code: InterventionConcept;
  status: InterventionStatus;
  executor?: PractitionerRole;
  responsibleNurse?: PractitionerRole;
  prescriptionResourceId?: string;
  /**
   * The id is separate from the whole request below; both are optional, and the validation doesn't
   * compare them.
   */
  interventionRequestResourceId?: string;
  interventionRequest?: InterventionRequest;
  prescriptionInfo?: { subType?: PrescriptionSubType };
  note?: string;
  woundConditionResourceId?: string;
  woundConditionDescription?: string;
  carePlanResourceId?: string;
}

/**
 * By default each known status is allowed. If the caller passes a list with two statuses, a third
 * is refused with `statusMessage`, or with yup's own message when that is left out. `required` is
 * needed as well, because `oneOf` lets `undefined` pass.
 */
export const interventionValidation = (
  allowedStatuses: InterventionStatus[] = Object.values(InterventionStatus),
  statusMessage?: string,
) =>
  object({
    resourceId: defaultResourceIdSchema(),
    code: object().required(i18n.t('form.validation.required')),
    status: string().oneOf(allowedStatuses, statusMessage).required(i18n.t('form.validation.required')),
    executor: object(),
    responsibleNurse: object(),
    prescriptionResourceId: defaultResourceIdSchema(),
    interventionRequestResourceId: defaultResourceIdSchema(),
    interventionRequest: object(),
    prescriptionInfo: object(),
    // Without a limit: the office writes it, and the nurse couldn't shorten it.
    note: string(),
    woundConditionResourceId: defaultResourceIdSchema(),
    woundConditionDescription: string(),
    carePlanResourceId: defaultResourceIdSchema(),
  });
