import { InterventionRequestStatus } from '#/foundation/codes/InterventionRequestStatus';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';

/** Adds to each act without a prescription the one that was proposed for it, as a draft. */
export const enrichInterventions = (
  interventions: readonly InterventionConcept[],
  proposals: readonly InterventionRequest[],
): InterventionConcept[] => {
  const byCode = new Map(proposals.map(proposal => [proposal.code.code, proposal]));
  return interventions.map(intervention => {
    const proposal = intervention.interventionRequest ? undefined : byCode.get(intervention.code);
    return proposal
      ? { ...intervention, interventionRequest: { ...proposal, status: InterventionRequestStatus.DRAFT } }
      : intervention;
  });
};
