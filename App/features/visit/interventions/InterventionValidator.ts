/*
 * Checks the acts of a visit against the reference data and the visit date, and groups the
 * messages by act. A missing prescription or a visit outside the prescribed period gives a
 * warning, while an act closed to the type of care assistant gives an error. validateInterventions
 * builds the checks for one visit, runs them over the acts and lets addValidationError collect
 * what they return.
 */
import type { InterventionValidationErrors } from '#/data/workList/VisitAPI';
import { CareAssistantType } from '#/foundation/codes/CareAssistantType';
import type { Intervention } from '#/foundation/records/Intervention';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import type { Visit } from '#/foundation/records/Visit';
import { DateUtil } from '#/foundation/util/DateUtil';
import { i18n } from '#/localisation/i18n';
import {
  InterventionValidationUtil,
  type InterventionValidationResult,
  type ValidationMessage,
} from './InterventionValidationUtil';

export interface ValidationRules {
  /** The concepts of scope "ALL". */
  concepts: InterventionConcept[];
  /** Absent for nurses, and where the tenant has no care assistants. */
  careAssistantType?: CareAssistantType;
}

/**
 * Gives at most one message for an act, or undefined if there is nothing to report. What a check
 * needs besides the act is bound when it is created.
 */
type Check = (intervention: Intervention) => ValidationMessage | undefined;

/** Care assistants know their type by the year of the law that created it. */
const CARE_ASSISTANT_YEARS = { [CareAssistantType.TYPE_1]: '2006', [CareAssistantType.TYPE_2]: '2019' };

/**
 * A flag that is absent counts as closed, because only an explicit true opens the act.
 */
const isOpenTo = (concept: InterventionConcept, type: CareAssistantType): boolean =>
  type === CareAssistantType.TYPE_1
    ? concept.allowedToBeExecutedByCareAssistantType1 === true
    : concept.allowedToBeExecutedByCareAssistantType2 === true;

const checkPrescription = (findConcept: (intervention: Intervention) => InterventionConcept | undefined): Check => {
  // One shared object, so that `addValidationError` adds it only once for acts that share an entry.
  const message: ValidationMessage = { level: 'WARNING', message: i18n.t('visitValidation.prescriptionRequired') };
  // An act whose code has no concept gets no message, since nothing says that it needs a
  // prescription.
  return intervention =>
    findConcept(intervention)?.prescriptionRequired && !intervention.prescriptionResourceId ? message : undefined;
};

const checkPeriod =
  (visitDate: string): Check =>
  ({ interventionRequest }) => {
    const { startDate, endDate } = interventionRequest ?? {};
    // The second date is the one tested for being later. A visit on 2026-03-10 with a start on
    // 2026-03-11 gives this message, and a start on the same day doesn't.
    if (startDate && DateUtil.isDateAfter(visitDate, startDate)) {
      const message = i18n.t('visitValidation.beforeStartDateOfInterventionRequest', { startDate, visitDate });
      return { level: 'WARNING', message };
    }
    // Reached only if the start date gave no message, so an act never gets both. An end on
    // 2026-03-09 has expired for a visit on 2026-03-10.
    if (endDate && DateUtil.isDateAfter(endDate, visitDate)) {
      return {
        level: 'WARNING',
        message: i18n.t('visitValidation.expiredInterventionRequest', { endDate, visitDate }),
      };
    }
    return undefined;
  };

const checkCareAssistant =
  (findConcept: (intervention: Intervention) => InterventionConcept | undefined, type?: CareAssistantType): Check =>
  intervention => {
    const concept = findConcept(intervention);
    // An unknown code is let through, as there is no concept that could forbid it.
    if (!type || !concept || isOpenTo(concept, type)) {
      return undefined;
    }
    const message = i18n.t('visitValidation.notAllowedToBeExecutedByCareAssistant', {
      careAssistantType: CARE_ASSISTANT_YEARS[type],
    });
    return { level: 'ERROR', message };
  };

const addValidationError = (
  entries: InterventionValidationErrors[],
  { resourceId = '', code }: Intervention,
  message: ValidationMessage,
) => {
  // An act without an id is matched by its code, so several of them can share an entry. The
  // includes test below compares objects, not texts, so it only recognises a message that a check
  // returns more than once as the same object.
  const entry = entries.find(existing => InterventionValidationUtil.matches(existing, resourceId, code.code));
  if (!entry) {
    entries.push({ interventionResourceId: resourceId, interventionCode: code.code, validationErrors: [message] });
  } else if (!entry.validationErrors.includes(message)) {
    entry.validationErrors.push(message);
  }
};

/** The checks that the app does itself when the server doesn't answer. */
export const InterventionValidator = {
  validateInterventions(
    { date, interventions }: Pick<Visit, 'date' | 'interventions'>,
    { concepts, careAssistantType }: ValidationRules,
  ): InterventionValidationResult {
    const findConcept = ({ code }: Intervention) => concepts.find(concept => concept.code === code.code);
    const checks = [
      checkPrescription(findConcept),
      checkPeriod(date),
      checkCareAssistant(findConcept, careAssistantType),
    ];

    const validationErrors: InterventionValidationErrors[] = [];
    // The checks form the outer loop, so the messages within an entry follow the order of the
    // checks. Entries are ordered by their first message: an act without its prescription comes
    // before an earlier act that has only expired.
    for (const check of checks) {
      for (const intervention of interventions) {
        const message = check(intervention);
        if (message) {
          addValidationError(validationErrors, intervention, message);
        }
      }
    }
    return { validationErrors };
  },
};
