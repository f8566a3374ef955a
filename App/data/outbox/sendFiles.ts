import { mapTransportError, toTransportError } from '#/core/http/transportErrors';
import type { StoreApi } from '#/core/store/OperationApi';
import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import { rememberNurse } from '#/core/user/rememberNurse';
import { createFileForm } from '#/device/fileForm';
import { localFiles } from '#/device/localFiles';
import { DocumentAPI } from '#/data/document/DocumentAPI';
import { addUnsentFiles } from '#/data/workList/addUnsentFiles';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { updateVisit } from '#/data/workList/workListActions';
import { missingFileError } from './filesOfChange';
import { mustWait } from './mustWait';
import { onceAtATime } from './onceAtATime';
import type { UnsentFile } from './queueObject';
import { removeOldFiles } from './removeOldFiles';
import { fileRefused, fileSent, sentFilesKnown } from './syncActions';

const hasWaitingChanges = ({ getState }: StoreApi, visitResourceId: string) =>
  getState().sync.queue.some(({ resourceId }) => resourceId === visitResourceId);

/**
 * Sends the files of accepted visits, each in a call of its own, so that a failed one doesn't send the others again.
 * Those of a visit with waiting changes wait too: each change names the files that the server should keep.
 */
export const sendFiles = onceAtATime<void, void>(() => async (dispatch, getState, extra) => {
  const api = { dispatch, getState };
  const isHere = rememberNurse(getState);
  const tried = new Set<string>();
  const isSent = (file: UnsentFile) => Boolean(file.isSent);
  // The last run may have ended before it could read them.
  const outdatedVisits = new Set(
    getState()
      .sync.unsentFiles.filter(isSent)
      .map(({ visitResourceId }) => visitResourceId),
  );
  // A file whose visit isn't on the disk yet would be sent a second time after a crash.
  await extra.whenStored().catch(() => console.error('[SendFiles] The files to send could not be stored'));
  await removeOldFiles(getState());
  while (selectCanAskServer(getState()) && isHere()) {
    // Asked anew each time: files that are added meanwhile go along.
    const file = getState().sync.unsentFiles.find(
      each => !isSent(each) && !tried.has(each.id) && !hasWaitingChanges(api, each.visitResourceId),
    );
    const [visitId] = outdatedVisits;
    if (file) {
      tried.add(file.id);
      outdatedVisits.add(file.visitResourceId);
      await sendFile(file, api);
    } else if (visitId) {
      outdatedVisits.delete(visitId);
      await refreshVisit(visitId, api);
    } else {
      break;
    }
  }
});

async function sendFile(file: UnsentFile, { getState, dispatch }: StoreApi): Promise<void> {
  const isHere = rememberNurse(getState);
  const { id, patientResourceId, documentResourceId, attachment } = file;
  const { url = '', fileName = id, contentType = 'application/octet-stream' } = attachment;
  try {
    if (!documentResourceId || !(await localFiles.exists(url))) {
      throw missingFileError();
    }
    const body = await createFileForm({ uri: url, name: fileName, type: contentType });
    if (isHere()) {
      await DocumentAPI.upload(patientResourceId, documentResourceId, body, id);
    }
    if (isHere()) {
      dispatch(fileSent(file));
    }
  } catch (error) {
    if (!mustWait(error) && isHere()) {
      console.error('[SendFiles] A file was refused', mapTransportError(error).message);
      dispatch(fileRefused(file, toTransportError(error)));
    }
  }
}

/** The server's visit knows the files by now. */
async function refreshVisit(visitResourceId: string, api: StoreApi): Promise<void> {
  const isHere = rememberNurse(api.getState);
  const isWanted = () => isHere() && !hasWaitingChanges(api, visitResourceId);
  try {
    const visit = await VisitAPI.findById(visitResourceId);
    if (isWanted()) {
      api.dispatch(sentFilesKnown(visitResourceId));
      api.dispatch(updateVisit(addUnsentFiles(visit, api.getState().sync.unsentFiles)));
    }
  } catch (error) {
    const { message, status } = toTransportError(error);
    console.log('[SendFiles] The visit could not be read again', message);
    if (status === 404 && isWanted()) {
      api.dispatch(sentFilesKnown(visitResourceId));
    }
  }
}
