/*
 * Marks requests as repeating when they have both a period and a unit; a missing period, or one of
 * 0, makes them non-repeating. The requests are copied, so the answer's own objects keep their
 * fields.
 */
import { FrequencyType } from '#/foundation/codes/FrequencyType';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { mapPage, type PagedContent } from '#/foundation/records/PagedContent';

export const InterventionRequestMapper = {
  /** Adds the `frequencyType` to each proposed request of a page. */
  mapApiResponseToView: (answer: PagedContent<InterventionRequest>): PagedContent<InterventionRequest> =>
    mapPage(answer, requests =>
      requests.map(request => ({
        ...request,
        frequencyType: request.period && request.periodUnit ? FrequencyType.REPEATING : FrequencyType.NON_REPEATING,
      })),
    ),
};
