import equal from 'fast-deep-equal/es6';
import type { RootState } from '#/core/store/RootState';
import { isSameFile, type Attachment, type Document } from '#/foundation/records/Document';
import type { Visit } from '#/foundation/records/Visit';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';
import type { UnsentFile } from '#/data/outbox/queueObject';
import { selectAllVisits } from './workListSelectors';

/**
 * Returns whether the server has made this file from the uploaded one. It may have cleaned up the name: then the size
 * decides, unless another of `all` uploaded files has that name.
 */
const isUploadOf = (stored: Attachment, { fileName, size }: Attachment, all: Attachment[]): boolean =>
  stored.fileName === fileName || (stored.size === size && !all.some(other => other.fileName === stored.fileName));

/** The server may have a file before its answer to the upload arrives. It gives the file an id of its own. */
function lacks(
  document: Document,
  { documentResourceId, attachment, isSent }: UnsentFile,
  files: UnsentFile[],
): boolean {
  const all = files.map(file => file.attachment);
  const isStored = document.attachment?.some(stored =>
    isSent ? isUploadOf(stored, attachment, all) : isSameFile(stored, attachment),
  );
  return document.resourceId === documentResourceId && !isStored;
}

/** Returns the files that the visit's documents lack. */
export const findMissing = ({ documents }: Visit, files: UnsentFile[]): UnsentFile[] =>
  files.filter(file => documents?.some(document => lacks(document, file, files)));

const addFiles = (document: Document, files: UnsentFile[]): Document => {
  const missing = files.filter(file => lacks(document, file, files)).map(({ attachment }) => attachment);
  return missing.length > 0 ? { ...document, attachment: [...(document.attachment ?? []), ...missing] } : document;
};

/**
 * Adds the files that still have to be uploaded to a visit that the server has returned. Otherwise the next save would
 * remove them. Visits from the store already have them.
 */
export function addUnsentFiles(visit: Visit, { sync }: Pick<RootState, 'sync'>): Visit {
  const files = sync.unsentFiles.filter(
    ({ visitResourceId, isRefused }) => visitResourceId === visit.resourceId && !isRefused,
  );
  const documents = visit.documents?.map(document => addFiles(document, files));
  return documents?.some((document, index) => document !== visit.documents?.[index]) ? { ...visit, documents } : visit;
}

/** Runs after all reducers, since anybody may merge visits: their documents, with the unsent files, are then in another. */
export function followDocuments(state: RootState, before?: RootState): RootState {
  const { unsentFiles } = state.sync;
  if (unsentFiles.length === 0 || state.workList.workList === before?.workList.workList) {
    return state;
  }
  const visits = selectAllVisits(state);
  const followed = unsentFiles.map(file => {
    const visit = visits.find(({ documents }) => documents?.some(each => each.resourceId === file.documentResourceId));
    return visit && visit.resourceId !== file.visitResourceId ? { ...file, visitResourceId: visit.resourceId } : file;
  });
  return followed.some((file, index) => file !== unsentFiles[index])
    ? { ...state, sync: { ...state.sync, unsentFiles: followed } }
    : state;
}

/**
 * Runs after all reducers, so that a stored visit has its unsent files wherever it came from. Skips visits with queued
 * changes: these are the nurse's own copies, from which she may have removed a file.
 */
export function addUnsentFilesToStore(state: RootState, before?: RootState): RootState {
  const { queue, unsentFiles } = state.sync;
  const { workList } = state.workList;
  if (workList === before?.workList.workList && unsentFiles === before.sync.unsentFiles) {
    return state;
  }
  const visitIds = new Set(unsentFiles.map(({ visitResourceId }) => visitResourceId));
  queue.forEach(({ resourceId = '' }) => visitIds.delete(resourceId));
  const completed = [...visitIds].reduce((list, visitId) => {
    const visit = WorkListUtil.getVisitById(list, visitId);
    const complete = visit && addUnsentFiles(visit, state);
    if (!complete || complete === visit) {
      return list;
    }
    // An unchanged visit stays the same object, so that its screen doesn't render again.
    const former = before && WorkListUtil.getVisitById(before.workList.workList, visitId);
    return WorkListUtil.update(list, complete.date, [former && equal(former, complete) ? former : complete]);
  }, workList);
  return completed === workList ? state : { ...state, workList: { ...state.workList, workList: completed } };
}
