import type { Intervention } from '#/foundation/records/Intervention';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import { DateFormatter } from '#/foundation/util/DateFormatter';

export const InterventionFormatter = {
  /** An act that can be chosen; several prescriptions for the same are told apart by their start. */
  formatOption: (concept?: InterventionConcept): string => {
    const { description = '', interventionRequest } = concept ?? {};
    return interventionRequest
      ? `${description} (${DateFormatter.formatToStandardDate(interventionRequest.startDate)})`
      : description;
  },

  /** The wound that is treated, then the prescribed medication, a line each. */
  formatDescriptions: ({ woundConditionDescription, interventionRequest }: Intervention): string[] => [
    ...(woundConditionDescription ? [woundConditionDescription] : []),
    ...(interventionRequest?.medicationRequests ?? []).map(({ description = '' }) => description),
  ],
};
