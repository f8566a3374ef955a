import { FrequencyType } from '#/foundation/codes/FrequencyType';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import type { PagedContent } from '#/foundation/records/PagedContent';

export const InterventionRequestMapper = {
  /** Adds the `frequencyType` to each proposed request of a page. */
  mapApiResponseToView: (answer: PagedContent<InterventionRequest>): PagedContent<InterventionRequest> => ({
    ...answer,
    page: {
      ...answer.page,
      content: answer.page.content.map(request => ({
        ...request,
        frequencyType: request.period && request.periodUnit ? FrequencyType.REPEATING : FrequencyType.NON_REPEATING,
      })),
    },
  }),
};
