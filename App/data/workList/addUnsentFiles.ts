import equal from 'fast-deep-equal/es6';
import type { RootState } from '#/core/store/RootState';
import type { Document } from '#/foundation/records/Document';
import type { Visit } from '#/foundation/records/Visit';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';
import type { UnsentFile } from '#/data/outbox/queueObject';

const addFiles = (document: Document, files: UnsentFile[]): Document => {
  const isKnown = ({ attachment, isSent }: UnsentFile) =>
    document.attachment?.some(
      ({ fileId, fileName }) => fileId === attachment.fileId || (isSent && fileName === attachment.fileName),
    );
  const missing = files.filter(file => !isKnown(file)).map(({ attachment }) => attachment);
  return missing.length > 0 ? { ...document, attachment: [...(document.attachment ?? []), ...missing] } : document;
};

/**
 * Adds the files that this device has still to upload to a visit from the server: the next save would otherwise take
 * them for removed by the nurse. Only for visits that don't come from the store: those have them.
 */
export function addUnsentFiles(visit: Visit, unsentFiles: UnsentFile[]): Visit {
  const files = unsentFiles.filter(
    ({ visitResourceId, isRefused }) => visitResourceId === visit.resourceId && !isRefused,
  );
  const filesOf = (document: Document) => files.filter(file => file.documentResourceId === document.resourceId);
  const documents = visit.documents?.map(document => addFiles(document, filesOf(document)));
  return documents?.some((document, index) => document !== visit.documents?.[index]) ? { ...visit, documents } : visit;
}

/**
 * Runs after the slices' reducers, so that whatever stores a visit from the server needn't think of its unsent files. A
 * visit with queued changes is left alone: it is the nurse's own copy, from which she may have removed a file.
 */
export function addUnsentFilesToStore(state: RootState, before?: RootState): RootState {
  const { queue, unsentFiles } = state.sync;
  const { workList } = state.workList;
  if (workList === before?.workList.workList && unsentFiles === before.sync.unsentFiles) {
    return state;
  }
  const visitIds = new Set(unsentFiles.map(({ visitResourceId }) => visitResourceId));
  queue.forEach(({ resourceId = '' }) => visitIds.delete(resourceId));
  const changed = [...visitIds].flatMap(visitId => {
    const visit = WorkListUtil.getVisitById(workList, visitId);
    const complete = visit && addUnsentFiles(visit, unsentFiles);
    if (!complete || complete === visit) {
      return [];
    }
    // The same object as before prevents a render of the open visit.
    const former = before && WorkListUtil.getVisitById(before.workList.workList, visitId);
    return [former && equal(former, complete) ? former : complete];
  });
  return changed.length === 0
    ? state
    : {
        ...state,
        workList: {
          ...state.workList,
          workList: changed.reduce((list, visit) => WorkListUtil.update(list, visit.date, [visit]), workList),
        },
      };
}
