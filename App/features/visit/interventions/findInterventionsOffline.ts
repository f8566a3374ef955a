/*
 * Builds the list of acts to choose from without asking the server. The search text narrows the
 * acts first, and the prescriptions in force are then attached to the acts that are left, so a
 * prescription for an act that wasn't found disappears with it.
 */
import { InterventionRequestStatus } from '#/foundation/codes/InterventionRequestStatus';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { DateUtil } from '#/foundation/util/DateUtil';
import { InterventionRequestUtil } from '#/foundation/util/InterventionRequestUtil';
import { matches } from '#/foundation/util/TextUtil';

/**
 * Both ends of the period count: a request that ends on 10 March is still valid on 10 March.
 * Without a date, an end date of any kind rules the request out.
 */
const isValidOn =
  (date?: string) =>
  ({ status, startDate, endDate }: InterventionRequest): boolean =>
    status === InterventionRequestStatus.ACTIVE &&
    (date
      ? DateUtil.isDateAfterOrEqual(startDate, date) && (!endDate || DateUtil.isDateAfterOrEqual(date, endDate))
      : !endDate);

/** Returns the acts that can be added to a visit: first the patient's prescriptions, then all acts without one. */
export const findInterventionsOffline = (
  concepts: InterventionConcept[],
  requestsOfPatient: InterventionRequest[],
  date?: string,
  searchText?: string,
): InterventionConcept[] => {
  const found = concepts.filter(({ description }) => matches(description, searchText));
  const requests = InterventionRequestUtil.groupByCode(requestsOfPatient.filter(isValidOn(date)));
  const prescribed = found.flatMap(concept =>
    (requests.get(concept.code) ?? []).map(interventionRequest => ({
      ...concept,
      interventionRequest,
      prescriptionResourceId: interventionRequest.prescription?.resourceId,
    })),
  );
  // Sorts across all acts, so prescriptions for different acts can alternate. The acts by
  // themselves keep the order of `concepts`.
  return [
    ...[...prescribed].sort((a, b) =>
      DateUtil.compare(a.interventionRequest.startDate, b.interventionRequest.startDate),
    ),
    ...found,
  ];
};
