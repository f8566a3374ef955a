/*
 * Translates visits on their way to and from the server. Outgoing visits carry the id of each
 * act's prescription instead of the prescription itself. Incoming ones are completed first and get
 * their documents mapped afterwards, whether they arrive alone, in a list or in a page.
 */
import { requireList } from '#/core/http/foreignAnswers';
import type { VisitActionsOnMerge } from '#/foundation/codes/VisitActionsOnMerge';
import type { Intervention } from '#/foundation/records/Intervention';
import type { SlicedContent } from '#/foundation/records/PagedContent';
import type { Visit, VisitCreateRequest } from '#/foundation/records/Visit';
import { completeVisit, completeVisits } from '#/foundation/util/completeRecords';
import { DocumentMapper, type ApiDocument } from '#/data/document/DocumentMapper';

export interface ApiVisit extends Omit<Visit, 'documents'> {
  documents?: ApiDocument[];
}

type ApiVisitRequest<Source> = Omit<Source, 'interventions' | 'documents'> & {
  interventions?: Omit<Intervention, 'interventionRequest'>[];
  documents?: ApiDocument[];
};

/** A visit in the body of a request. */
export type SentVisit = ApiVisitRequest<Visit>;

export interface MergeRequest {
  visitToBeMerged: Visit;
  visitActionOnMerge: VisitActionsOnMerge;
  mergeableVisitResourceId: string;
}

/**
 * A missing list stays out of the body, but an empty one is truthy and is sent as []. The act is
 * spread last, so an interventionRequestResourceId of its own wins over the id taken from its
 * prescription.
 */
const mapToAPI = <Source extends Visit | VisitCreateRequest>({
  interventions,
  documents,
  ...visit
}: Source): ApiVisitRequest<Source> => ({
  ...visit,
  ...(interventions && {
    interventions: interventions.map(({ interventionRequest, ...intervention }) => ({
      interventionRequestResourceId: interventionRequest?.resourceId,
      ...intervention,
    })),
  }),
  ...(documents && { documents: documents.map(DocumentMapper.mapToAPI) }),
});

/**
 * Without documents the result lacks the key altogether, so absent stays distinct from an empty
 * list.
 */
const mapDocuments = (visit: ApiVisit): Visit => {
  const { documents, ...rest } = visit;
  return documents ? { ...rest, documents: documents.map(DocumentMapper.mapToView) } : rest;
};

const mapListToView = (visits?: ApiVisit[]): Visit[] => completeVisits(requireList(visits)).map(mapDocuments);

/** Converts visits between the form of the API and that of the app. */
export const VisitMapper = {
  mapToAPI,

  /** Only the local copy has a version. */
  mapCreateRequest: ({ version: _local, ...visit }: Visit) => mapToAPI(visit),

  // Unlike a create request, the visit to be merged keeps its version.
  mapMergeRequest: (request: MergeRequest) => ({ ...request, visitToBeMerged: mapToAPI(request.visitToBeMerged) }),

  // Throws where mapListToView would drop the visit, since a caller asking for one visit needs an
  // answer.
  mapApiResponseToView(visit: ApiVisit): Visit {
    const complete = completeVisit(visit);
    if (!complete) {
      throw new Error('The visit has no patient');
    }
    return mapDocuments(complete);
  },

  /** Leaves out visits without a patient. */
  mapListToView,

  mapApiSlicedResponseToView: (answer: SlicedContent<ApiVisit>): SlicedContent<Visit> => ({
    ...answer,
    slice: { ...answer.slice, content: mapListToView(answer.slice?.content) },
  }),
};
