import { FrequencyType } from '../codes/FrequencyType';
import type { InterventionRequest } from '../records/InterventionRequest';
import type { PagedContent } from '../records/PagedContent';

export const InterventionRequestMapper = {
  /** Marks each proposed request of a page as repeating or not. */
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
