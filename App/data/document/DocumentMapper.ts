import type { Document } from '#/foundation/records/Document';

const VISIT = 'VISIT';

/** The server links a document to what it belongs to, the app to its visit only. */
export interface ApiDocument extends Omit<Document, 'visitResourceId' | 'documents'> {
  documents?: ApiDocument[] | null;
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
