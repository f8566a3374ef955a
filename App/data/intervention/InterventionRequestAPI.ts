/*
 * Reads a patient's active prescriptions and proposals one page at a time, and sends changed
 * prescriptions and new proposals through `writeOnline`. Both writes also pass a `findStored`
 * lookup, which goes through the pages of the matching list with `doPagedCall` and returns the
 * record that already has what was to be written, or undefined.
 */
import { doPagedCall } from '#/core/http/APIService';
import { getApi } from '#/core/http/clients';
import { requireList, requireRecord } from '#/core/http/foreignAnswers';
import { writeOnline } from '#/core/http/writeOnline';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { mapPage, type PagedContent } from '#/foundation/records/PagedContent';
import type { PrescriptionProposalRequest } from '#/foundation/records/PrescriptionProposal';
import { completeInterventionRequests } from '#/foundation/util/completeRecords';
import { hasExactly } from '#/foundation/util/containsAll';
import { InterventionRequestMapper } from '#/foundation/util/InterventionRequestMapper';

/**
 * Encoding keeps an id with a slash or question mark from changing the path.
 */
const pathOf = (patientResourceId: string) => `/patient/${encodeURIComponent(patientResourceId)}/interventionRequest`;

/** What a proposal shares with the request that the server creates from it. */
const SHARED_FIELDS = [
  'code',
  'startDate',
  'endDate',
  'quantity',
  'period',
  'periodUnit',
  'count',
  'medicationRequests',
  'activities',
] as const;
/**
 * Absent fields become keys with the value undefined, so both sides of a comparison have the same
 * nine keys.
 */
const contentOf = (request: InterventionRequest | PrescriptionProposalRequest) =>
  Object.fromEntries(SHARED_FIELDS.map(name => [name, request[name]]));

export const InterventionRequestAPI = {
  /** Pages start at 1, which is the server's default. */
  async getActivePrescriptions(patientResourceId: string, page: number): Promise<PagedContent<InterventionRequest>> {
    // An undefined parameter is left out of the URL: page 1 sends only the search, page 2 adds
    // `page=2`.
    const params = { search: 'status==ACTIVE', page: page > 1 ? page : undefined };
    const answer = await getApi().get<PagedContent<InterventionRequest>>(pathOf(patientResourceId), { params });
    // Content that is no list must fail here: read as an empty page, it would make the slice drop
    // the patient's stored prescriptions.
    return mapPage(answer.data, requests => completeInterventionRequests(requireList(requests)));
  },

  async getProposalPrescriptions(patientResourceId: string, page: number): Promise<PagedContent<InterventionRequest>> {
    const url = `${pathOf(patientResourceId)}/proposed`;
    const answer = await getApi().get<PagedContent<InterventionRequest>>(url, { params: { page } });
    return InterventionRequestMapper.mapApiResponseToView(answer.data);
  },

  // `request.version` has to be the version that was loaded: as `If-Match` it makes the update
  // conditional on the record not having changed since.
  update: (patientResourceId: string, request: InterventionRequest): Promise<InterventionRequest> =>
    writeOnline<InterventionRequest>(
      {
        method: RequestMethod.PUT,
        url: `${pathOf(patientResourceId)}/${encodeURIComponent(request.resourceId)}`,
        headers: { 'If-Match': String(request.version) },
        body: request,
      },
      requireRecord,
      {
        // Matching the id alone would also find the unchanged record. If the duration goes from 10
        // to 20, a stored 10 gives undefined and a stored 20 gives the record.
        async findStored() {
          const prescriptions = await doPagedCall(page =>
            InterventionRequestAPI.getActivePrescriptions(patientResourceId, page),
          );
          // Only the duration can be changed here; the prescriber determines the rest.
          return prescriptions.find(
            ({ resourceId, duration }) => resourceId === request.resourceId && duration === request.duration,
          );
        },
      },
    ),

  createPrescriptionProposal: (proposal: PrescriptionProposalRequest): Promise<InterventionRequest> =>
    writeOnline<InterventionRequest>(
      {
        method: RequestMethod.POST,
        url: `${pathOf(proposal.patientResourceId)}/proposed`,
        body: proposal,
      },
      requireRecord,
      {
        // A new proposal has no id yet that could be looked up, so it is recognised by its content
        // among the patient's proposals.
        async findStored() {
          const wanted = contentOf(proposal);
          const proposals = await doPagedCall(page =>
            InterventionRequestAPI.getProposalPrescriptions(proposal.patientResourceId, page),
          );
          // Fields outside `SHARED_FIELDS`, such as the id that the server assigned, play no part
          // in the comparison. Of several equal proposals the first is returned.
          return proposals.find(stored => hasExactly(contentOf(stored), wanted));
        },
      },
    ),
};
