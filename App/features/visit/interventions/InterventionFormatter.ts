import type { Intervention } from '#/foundation/records/Intervention';

export const InterventionFormatter = {
  /** The wound that is treated, then the prescribed medication, a line each. */
  formatDescriptions: ({ woundConditionDescription, interventionRequest }: Intervention): string[] => [
    ...(woundConditionDescription ? [woundConditionDescription] : []),
    ...(interventionRequest?.medicationRequests ?? []).map(({ description = '' }) => description),
  ],
};
