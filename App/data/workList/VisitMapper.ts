import type { VisitActionsOnMerge } from '#/foundation/codes/VisitActionsOnMerge';
import type { Intervention } from '#/foundation/records/Intervention';
import type { SlicedContent } from '#/foundation/records/PagedContent';
import type { Visit, VisitCreateRequest } from '#/foundation/records/Visit';
import { completeVisit, completeVisits } from '#/foundation/util/completeRecords';
import { DocumentMapper, type ApiDocument } from '#/data/document/DocumentMapper';

export interface ApiVisit extends Omit<Visit, 'documents'> {
  documents?: ApiDocument[];
}

export type ApiVisitRequest<Source> = Omit<Source, 'interventions' | 'documents'> & {
  interventions?: Omit<Intervention, 'interventionRequest'>[];
  documents?: ApiDocument[];
};

/** As it travels to the server. */
export type SentVisit = ApiVisitRequest<Visit>;

export interface MergeRequest {
  visitToBeMerged: Visit;
  visitActionOnMerge: VisitActionsOnMerge;
  mergeableVisitResourceId: string;
}

const mapToAPI = <Source extends Visit | VisitCreateRequest>({
  interventions,
  documents,
  ...visit
}: Source): ApiVisitRequest<Source> => ({
  ...visit,
  ...(interventions && {
    interventions: interventions.map(({ interventionRequest: _known, ...intervention }) => intervention),
  }),
  ...(documents && { documents: documents.map(DocumentMapper.mapToAPI) }),
});

const mapDocuments = (visit: ApiVisit): Visit => {
  const { documents, ...rest } = visit;
  return documents ? { ...rest, documents: documents.map(DocumentMapper.mapToView) } : rest;
};

const mapListToView = (visits?: ApiVisit[]): Visit[] => completeVisits(visits).map(mapDocuments);

/** Between a visit as the app holds it and as it travels. */
export const VisitMapper = {
  mapToAPI,

  mapCreateRequest: mapToAPI,

  mapMergeRequest: (request: MergeRequest) => ({ ...request, visitToBeMerged: mapToAPI(request.visitToBeMerged) }),

  mapApiResponseToView(visit: ApiVisit): Visit {
    const complete = completeVisit(visit);
    if (!complete) {
      throw new Error('The visit has no patient');
    }
    return mapDocuments(complete);
  },

  /** Without those that can't be shown. */
  mapListToView,

  mapApiSlicedResponseToView: (answer: SlicedContent<ApiVisit>): SlicedContent<Visit> => ({
    ...answer,
    slice: { ...answer.slice, content: mapListToView(answer.slice.content) },
  }),
};
