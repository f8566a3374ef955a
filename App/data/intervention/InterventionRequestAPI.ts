import { getApi } from '#/core/http/clients';
import { requireRecord } from '#/core/http/foreignAnswers';
import { writeOnline } from '#/core/http/writeOnline';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import type { PagedContent } from '#/foundation/records/PagedContent';
import type { PrescriptionProposalRequest } from '#/foundation/records/PrescriptionProposal';
import { completeInterventionRequests } from '#/foundation/util/completeRecords';
import { InterventionRequestMapper } from '#/foundation/util/InterventionRequestMapper';

const pathOf = (patientResourceId: string) => `/patient/${encodeURIComponent(patientResourceId)}/interventionRequest`;

export const InterventionRequestAPI = {
  /** Pages count from 1, which is also what the server gives when none is named. */
  async getActivePrescriptions(patientResourceId: string, page: number): Promise<PagedContent<InterventionRequest>> {
    const params = { search: 'status==ACTIVE', page: page > 1 ? page : undefined };
    const answer = await getApi().get<PagedContent<InterventionRequest>>(pathOf(patientResourceId), { params });
    const { page: found } = answer.data;
    return { ...answer.data, page: { ...found, content: completeInterventionRequests(found.content) } };
  },

  async getProposalPrescriptions(patientResourceId: string, page: number): Promise<PagedContent<InterventionRequest>> {
    const url = `${pathOf(patientResourceId)}/proposed`;
    const answer = await getApi().get<PagedContent<InterventionRequest>>(url, { params: { page } });
    return InterventionRequestMapper.mapApiResponseToView(answer.data);
  },

  update: (patientResourceId: string, request: InterventionRequest): Promise<InterventionRequest> =>
    writeOnline<InterventionRequest>(
      {
        method: RequestMethod.PUT,
        url: `${pathOf(patientResourceId)}/${encodeURIComponent(request.resourceId)}`,
        headers: { 'If-Match': String(request.version) },
        body: request,
      },
      requireRecord,
    ),

  createPrescriptionProposal: (proposal: PrescriptionProposalRequest): Promise<InterventionRequest> =>
    writeOnline<InterventionRequest>(
      {
        method: RequestMethod.POST,
        url: `${pathOf(proposal.patientResourceId)}/proposed`,
        body: proposal,
      },
      requireRecord,
    ),
};
