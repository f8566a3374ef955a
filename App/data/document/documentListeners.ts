import type { RootState } from '#/core/store/RootState';
import type { StartAppListening } from '#/core/store/startAppListening';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import type { UnsentFile } from '#/data/outbox/queueObject';
import { fileRefused, fileSent } from '#/data/outbox/syncActions';
import { selectVisit } from '#/data/workList/workListSelectors';
import { trackEventDocumentUpload } from './trackEventDocumentUpload';

function trackUpload(
  succeeded: boolean,
  { visitResourceId, documentResourceId, attachment }: UnsentFile,
  state: RootState,
) {
  const document = selectVisit(state, { visitResourceId })?.documents?.find(
    each =>
      (documentResourceId && each.resourceId === documentResourceId) ||
      each.attachment?.some(({ fileId }) => fileId === attachment.fileId),
  );
  if (document) {
    trackEventDocumentUpload(succeeded, document.type);
  }
}

/** A visit's files are sent on their own, maybe long after its screen was closed: here the nurse hears of a refusal. */
export function setupDocumentListeners(startListening: StartAppListening) {
  startListening({
    actionCreator: fileSent,
    effect: ({ payload: file }, { getOriginalState }) => trackUpload(true, file, getOriginalState()),
  });
  startListening({
    actionCreator: fileRefused,
    effect: ({ payload: { file, errorResponse } }, { getOriginalState }) => {
      trackUpload(false, file, getOriginalState());
      showErrorResponseMessage(ErrorMessageKey.UPDATE_VISIT_DOCUMENT, errorResponse);
    },
  });
}
