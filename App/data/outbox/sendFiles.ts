import { cancelOnNurseChange } from '#/core/http/cancelOnNurseChange';
import { isRefused } from '#/core/http/isRefused';
import { createNoAnswerError, describeFailure, isNotFoundError, toTransportError } from '#/core/http/transportErrors';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import type { StoreApi } from '#/core/store/OperationApi';
import { isStored } from '#/core/store/whenStored';
import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import { createFileForm } from '#/device/fileForm';
import { randomUUID } from '#/device/uuid';
import { DocumentAPI } from '#/data/document/DocumentAPI';
import { findMissing } from '#/data/workList/addUnsentFiles';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { updateVisit } from '#/data/workList/workListActions';
import { selectVisit } from '#/data/workList/workListSelectors';
import { countFailure, shouldGiveUp } from './failures';
import { missingFileError, readFile } from './filesOfChange';
import { isServerAvailable } from './isServerAvailable';
import { onceAtATime } from './onceAtATime';
import { isSettled, type UnsentFile } from './queueObject';
import { removeOldFiles } from './removeOldFiles';
import { attemptFailed, fileRefused, fileSent, sentFilesKnown } from './syncActions';
import { selectUnsentFiles } from './syncSelectors';

function hasUnsentChanges({ getState }: StoreApi, visitResourceId: string): boolean {
  const { queue, sending } = getState().sync;
  return [...queue, ...sending.map(({ queueObject }) => queueObject)].some(
    ({ resourceId }) => resourceId === visitResourceId,
  );
}

const sendUnsentFiles = createAppAsyncThunk<void, void>('sync/sendFiles', async (_, api) => {
  const { getState, extra } = api;
  const tried = new Set<string>();
  // Visits that the last run couldn't load again after the upload.
  const outdatedVisits = new Set(
    getState()
      .sync.unsentFiles.filter(isSettled)
      .map(({ visitResourceId }) => visitResourceId),
  );
  // After a crash, a file that wasn't on the disk as part of an accepted visit would be uploaded twice.
  if (await cancelOnNurseChange(isStored(extra))) {
    await cancelOnNurseChange(removeOldFiles(getState()));
  } else {
    console.error('[SendFiles] The files to send could not be stored');
  }
  while (selectCanAskServer(getState())) {
    // Selected in each round, to include files added meanwhile.
    const file = selectUnsentFiles(getState()).find(
      ({ id, visitResourceId }) => !tried.has(id) && !hasUnsentChanges(api, visitResourceId),
    );
    const [visitId] = outdatedVisits;
    if (file) {
      tried.add(file.id);
      outdatedVisits.add(file.visitResourceId);
      await cancelOnNurseChange(sendFile(file, api));
    } else if (visitId && !getState().sync.processingSync) {
      // Not during a sync, which may store the visit as it was before the upload: saving it would then delete the file.
      outdatedVisits.delete(visitId);
      await cancelOnNurseChange(refreshVisit(visitId, api));
    } else {
      break;
    }
  }
});

/**
 * Uploads the files of accepted visits. Those of a visit with unsent changes wait: each change lists the files that the
 * server should keep, so it would delete them.
 */
export const sendFiles = onceAtATime<void, unknown>(() => dispatch => dispatch(sendUnsentFiles()));

let currentUpload: { visitResourceId: string; controller: AbortController } | undefined;

/**
 * Aborts the upload of a file whose visit has just been changed. If the nurse has removed the file and it reached the
 * server after that change, it would stay there. If she has kept it, it is uploaded again after the change.
 */
export function abortOutdatedUpload(api: StoreApi) {
  if (currentUpload && hasUnsentChanges(api, currentUpload.visitResourceId)) {
    currentUpload.controller.abort();
  }
}

async function sendFile(file: UnsentFile, api: StoreApi): Promise<void> {
  const { getState, dispatch } = api;
  const { id, isGone, visitResourceId, patientResourceId, documentResourceId, attachment } = file;
  const { url = '', fileName = id, contentType = 'application/octet-stream' } = attachment;
  const controller = new AbortController();
  currentUpload = { visitResourceId, controller };
  try {
    if (!documentResourceId) {
      throw missingFileError();
    }
    const body = await readFile(url, () => createFileForm({ uri: url, name: fileName, type: contentType }));
    const key = isGone ? randomUUID() : id;
    await DocumentAPI.upload(patientResourceId, documentResourceId, body, key, controller.signal);
    dispatch(fileSent(file));
  } catch (error) {
    if (!isRefused(error) && !(await isServerAvailable(error))) {
      return;
    }
    const { unsentFiles } = getState().sync;
    const waiting = unsentFiles.find(other => other.id === id);
    // The nurse may have removed it from the visit during the upload.
    if (!waiting || hasUnsentChanges(api, visitResourceId)) {
      return;
    }
    noteFailure(waiting, error, api);
  }
}

function noteFailure(file: UnsentFile, error: unknown, { dispatch }: StoreApi) {
  const failures = countFailure(file.failures, false);
  if (isRefused(error) || shouldGiveUp(failures)) {
    console.error('[SendFiles] A file was refused', describeFailure(error));
    dispatch(fileRefused(file, toTransportError(error)));
  } else {
    dispatch(attemptFailed({ id: file.id, failures }));
  }
}

/** Loads the visit again, which now has the uploaded files but not the refused ones. */
async function refreshVisit(visitResourceId: string, api: StoreApi): Promise<void> {
  const isWanted = () => !hasUnsentChanges(api, visitResourceId);
  try {
    const visit = await VisitAPI.findById(visitResourceId);
    const { version = 0 } = selectVisit(api.getState(), { visitResourceId }) ?? {};
    // The nurse may have saved it during the request.
    if (isWanted() && visit.version >= version) {
      // Something else has answered the upload in the server's place: the phone has the only copy.
      findMissing(
        visit,
        api.getState().sync.unsentFiles.filter(({ isSent }) => isSent),
      ).forEach(file => noteFailure(file, createNoAnswerError(), api));
      api.dispatch(sentFilesKnown(visitResourceId));
      api.dispatch(updateVisit(visit));
    }
  } catch (error) {
    console.log('[SendFiles] The visit could not be read again', describeFailure(error));
    if (isNotFoundError(error) && isWanted()) {
      api.dispatch(sentFilesKnown(visitResourceId));
    }
  }
}
