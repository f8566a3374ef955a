import type { BlobAnswer } from '#/core/http/fetchBlob';
import { localFiles } from '#/device/localFiles';
import type { DocumentType } from '#/foundation/codes/DocumentType';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import {
  isSameFile,
  UPLOAD_DOCUMENT_TYPES,
  type Attachment,
  type Document,
  type UploadDocumentType,
} from '#/foundation/records/Document';
import { joinTexts } from '#/foundation/util/TextUtil';

/** In bytes. The server refuses larger files. */
const MAX_FILE_SIZE = 9_400_000;
const OK = 200;

type DocumentKey = Pick<Document, 'resourceId' | 'interventionResourceId'>;

// Blank ids never match: new documents have no id yet, and most documents belong to no wound.
const hasSameId = (a: DocumentKey, b: DocumentKey) => !!a.resourceId && a.resourceId === b.resourceId;
const isOfSameWound = (a: DocumentKey, b: DocumentKey) =>
  !!a.interventionResourceId && a.interventionResourceId === b.interventionResourceId;

/** A new document replaces the one of its wound. */
const isReplaced = (each: DocumentKey, document: DocumentKey) =>
  document.resourceId ? hasSameId(each, document) : isOfSameWound(each, document);

const getNameAndSize = ({ fileId, fileName, size }: Attachment): string => (fileName ? `${fileName}/${size}` : fileId);

const formatCount = ({ attachment }: Pick<Document, 'attachment'>) => ` (${attachment.length})`;

export const DocumentUtil = {
  /** Adds the number of files to the title. */
  addCountToTitle: (document: Document): Document => ({ ...document, title: document.title + formatCount(document) }),

  canPreviewAttachment: ({ fileName = '' }: Attachment, download?: Pick<BlobAnswer, 'status'>): boolean =>
    !/\.(docx?|pdf)$/i.test(fileName) && download?.status === OK,

  /**
   * Leaves out files that are already present, with the same name and size, and files that are too large. The nurse
   * gets a message about the latter.
   */
  filterAttachments: (picked: Attachment[], present: Attachment[] = []): Attachment[] => {
    const known = new Set(present.map(getNameAndSize));
    return picked.filter(attachment => {
      if (known.has(getNameAndSize(attachment))) {
        return false;
      }
      if ((attachment.size ?? 0) > MAX_FILE_SIZE) {
        showErrorMessage({ errorKey: ErrorMessageKey.FILE_TOO_BIG });
        return false;
      }
      return true;
    });
  },

  isLocalAttachment: ({ url }: Attachment): boolean => localFiles.isLocal(url),

  getUploadDocumentTypeByType: (type: DocumentType): UploadDocumentType | undefined =>
    UPLOAD_DOCUMENT_TYPES().find(each => each.type === type),

  /** Removes one file, which may have got another id since it was shown, and a document that is left without files. */
  deleteAttachment: (documents: Document[], document: Document, shown: Attachment): Document[] => {
    const files = documents
      .filter(each => (document.resourceId ? hasSameId(each, document) : each.title === document.title))
      .flatMap(({ attachment }) => attachment);
    const removed = files.find(({ fileId }) => fileId === shown.fileId) ?? files.find(file => isSameFile(file, shown));
    return documents.flatMap(each => {
      const rest = each.attachment.filter(attachment => attachment !== removed);
      if (rest.length === each.attachment.length) {
        return each;
      }
      const left = { ...each, attachment: rest };
      const count = formatCount(each);
      const title = each.title.endsWith(count) ? each.title.slice(0, -count.length) + formatCount(left) : each.title;
      return rest.length > 0 ? { ...left, title } : [];
    });
  },

  deleteWoundDocument: (documents: Document[], document?: DocumentKey): Document[] =>
    document ? documents.filter(each => !isReplaced(each, document)) : documents,

  /** A visit has one document for each wound. */
  addOrReplaceWoundDocument: (documents: Document[], document?: Document): Document[] => {
    if (!document) {
      return documents;
    }
    const position = documents.findIndex(each => isReplaced(each, document));
    return position < 0
      ? [...documents, document]
      : documents.map((each, index) => (index === position ? document : each));
  },

  /** Turns new documents into changes of those that their wounds have on the server: a colleague may have added one. */
  joinWoundDocuments: (documents: Document[] = [], present: Document[] = []): Document[] =>
    documents.map(document => {
      const known = present.find(each => each.resourceId && isOfSameWound(each, document));
      return known && !document.resourceId
        ? { ...known, note: joinTexts(document.note ?? '', '', known.note ?? ''), attachment: document.attachment }
        : document;
    }),
};
