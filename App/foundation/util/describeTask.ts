import type { Visit } from '#/foundation/records/Visit';

/** What a nurse has to do, where and on which day: the hour may change, and so may the nurse and the remark. */
export const describeTask = ({ date, location, interventions, documents = [], exceptionalEventType }: Visit) => ({
  date,
  location,
  documents,
  exceptionalEventType,
  acts: interventions.map(({ executor: _executor, responsibleNurse: _nurse, interventionRequest, ...act }) => ({
    ...act,
    request: interventionRequest?.resourceId,
  })),
});
