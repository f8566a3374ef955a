import type { Intervention } from '#/foundation/records/Intervention';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import type { WoundCondition } from '#/foundation/records/WoundCondition';
import { DateFormatter } from '#/foundation/util/DateFormatter';

export const InterventionFormatter = {
  /** An act that can be chosen; several prescriptions for the same are told apart by their start. */
  formatOption: (concept?: InterventionConcept): string => {
    const { description = '', interventionRequest } = concept ?? {};
    return interventionRequest
      ? `${description} (${DateFormatter.formatToStandardDate(interventionRequest.startDate)})`
      : description;
  },

  /** Where on the body the act's wound is; the end of its description when the wound itself isn't at hand. */
  formatWoundLocation: ({ woundConditionDescription = '' }: Intervention, wound?: WoundCondition): string =>
    wound?.location?.codeText ?? woundConditionDescription.split('-').at(-1) ?? '',

  /** The wound that is treated, then the prescribed medication, a line each. */
  formatDescriptions: ({ woundConditionDescription, interventionRequest }: Intervention): string[] => [
    ...(woundConditionDescription ? [woundConditionDescription] : []),
    ...(interventionRequest?.medicationRequests ?? []).map(({ description = '' }) => description),
  ],
};
