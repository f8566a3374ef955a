import type { Document } from '#/foundation/records/Document';

const VISIT = 'VISIT';

/** On the server, a document can refer to records of any type. The app only uses the reference to a visit. */
export interface ApiDocument extends Omit<Document, 'visitResourceId' | 'documents'> {
  documents?: ApiDocument[];
  encounterReferableItem?: { type: string; reference: string };
}

const mapToView = ({ encounterReferableItem: item, ...rest }: ApiDocument): Document => {
  const document = { ...rest, attachment: rest.attachment ?? [], documents: rest.documents?.map(mapToView) };
  return item?.type === VISIT ? { ...document, visitResourceId: item.reference } : document;
};

export const DocumentMapper = {
  mapToAPI: ({ visitResourceId, ...document }: Document): ApiDocument =>
    visitResourceId ? { ...document, encounterReferableItem: { type: VISIT, reference: visitResourceId } } : document,

  mapToView,
};
