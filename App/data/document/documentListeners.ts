/*
 * Listens for files of the outbox that were sent or refused, and reports the upload of their
 * document to the analytics. Both listeners pass the file to one function, which looks at the
 * document's files in the store and stays silent until all are settled. A refusal is also shown to
 * the nurse, once per file.
 */
import type { RootState } from '#/core/store/RootState';
import type { StartAppListening } from '#/core/store/startAppListening';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { isSettled, type UnsentFile } from '#/data/outbox/queueObject';
import { fileRefused, fileSent } from '#/data/outbox/syncActions';
import { selectVisit } from '#/data/workList/workListSelectors';
import { trackEventDocumentUpload } from './trackEventDocumentUpload';

/** Tracks one event for each document, after its last file. */
function trackUpload({ visitResourceId, documentResourceId, attachment }: UnsentFile, state: RootState) {
  const files = state.sync.unsentFiles.filter(
    file => file.visitResourceId === visitResourceId && file.documentResourceId === documentResourceId,
  );
  // With two files, the first to settle stops here and the second goes on. An empty list passes as
  // well, and then counts as a success.
  if (!files.every(isSettled)) {
    return;
  }
  // A document without a known id is found by the file it contains.
  const document = selectVisit(state, { visitResourceId })?.documents?.find(
    each =>
      (documentResourceId && each.resourceId === documentResourceId) ||
      each.attachment?.some(({ fileId }) => fileId === attachment.fileId),
  );
  if (document) {
    // One refused file makes the whole document a failure.
    trackEventDocumentUpload(!files.some(({ isRefused }) => isRefused), document.type);
  }
}

/** A visit's files may be uploaded long after its screen was closed, so a refusal is shown from here. */
export function setupDocumentListeners(startListening: StartAppListening) {
  startListening({
    actionCreator: fileSent,
    effect: ({ payload: file }, { getState }) => trackUpload(file, getState()),
  });
  startListening({
    actionCreator: fileRefused,
    effect: ({ payload: { file, errorResponse } }, { getState }) => {
      trackUpload(file, getState());
      showErrorResponseMessage(ErrorMessageKey.UPDATE_VISIT_DOCUMENT, errorResponse);
    },
  });
}
