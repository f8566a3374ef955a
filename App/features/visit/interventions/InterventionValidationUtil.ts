import type { InterventionValidationErrors } from '#/data/workList/VisitAPI';
import type { Intervention } from '#/foundation/records/Intervention';
import { isBlank } from '#/foundation/util/TextUtil';

/** Validation messages for the acts of a visit. An act without messages has no entry. */
export interface InterventionValidationResult {
  validationErrors?: InterventionValidationErrors[];
}

/** An "ERROR" keeps the act from being marked as executed, a "WARNING" is only shown. */
export type ValidationMessage = InterventionValidationErrors['validationErrors'][number];

/** Compares the ids, or the codes where one of the two has no id. */
const matches = (entry: InterventionValidationErrors, resourceId: string | undefined, code: string): boolean =>
  isBlank(entry.interventionResourceId) || isBlank(resourceId)
    ? entry.interventionCode === code
    : entry.interventionResourceId === resourceId;

export const InterventionValidationUtil = {
  matches,

  getMessages: (
    result: InterventionValidationResult | undefined,
    { resourceId, code }: Pick<Intervention, 'resourceId' | 'code'>,
  ): ValidationMessage[] =>
    result?.validationErrors?.find(entry => matches(entry, resourceId, code.code))?.validationErrors ?? [],

  getErrors: (messages: ValidationMessage[]): ValidationMessage[] => messages.filter(({ level }) => level === 'ERROR'),
};
