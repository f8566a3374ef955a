import type { Intervention } from '#/foundation/records/Intervention';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import { findWoundPlace, type WoundCondition } from '#/foundation/records/WoundCondition';
import { DateFormatter } from '#/foundation/util/DateFormatter';

export const InterventionFormatter = {
  /** Adds the start date of the prescription, because an act may be listed with several. */
  formatOption: (concept?: InterventionConcept): string => {
    const { description = '', interventionRequest } = concept ?? {};
    return interventionRequest
      ? `${description} (${DateFormatter.formatToStandardDate(interventionRequest.startDate)})`
      : description;
  },

  /** Returns the place of the wound on the body. Without `wound`, that is the last part of its description. */
  formatWoundLocation: ({ woundConditionDescription }: Intervention, wound?: WoundCondition): string =>
    wound?.location?.codeText ?? findWoundPlace(woundConditionDescription),

  /** Returns a line for the treated wound, then one for each prescribed medication. */
  formatDescriptions: ({
    woundConditionDescription,
    interventionRequest,
  }: Pick<Intervention, 'woundConditionDescription' | 'interventionRequest'>): string[] => [
    ...(woundConditionDescription ? [woundConditionDescription] : []),
    ...(interventionRequest?.medicationRequests ?? []).map(({ description = '' }) => description),
  ],
};
