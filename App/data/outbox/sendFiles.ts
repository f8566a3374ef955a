import { judgeFailure, type Verdict } from '#/core/http/judgeFailure';
import { describeFailure, isNotFoundError, toTransportError } from '#/core/http/transportErrors';
import type { StoreApi } from '#/core/store/OperationApi';
import { requireRecord } from '#/core/http/foreignAnswers';
import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import { rememberNurse } from '#/core/user/rememberNurse';
import type { Visit } from '#/foundation/records/Visit';
import { createFileForm } from '#/device/fileForm';
import { localFiles } from '#/device/localFiles';
import { DocumentAPI } from '#/data/document/DocumentAPI';
import { addUnsentFiles } from '#/data/workList/addUnsentFiles';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { updateVisit } from '#/data/workList/workListActions';
import { selectVisit } from '#/data/workList/workListSelectors';
import { missingFileError } from './filesOfChange';
import { isFinal } from './isFinal';
import { onceAtATime } from './onceAtATime';
import type { UnsentFile } from './queueObject';
import { removeOldFiles } from './removeOldFiles';
import { fileRefused, fileSent, passedOver, sentFilesKnown } from './syncActions';

/** The server has taken or refused it. */
export const isSettled = (file: UnsentFile) => Boolean(file.isSent || file.isRefused);

/** Changes of the visit that the server may not have yet. */
function hasUnsentChanges({ getState }: StoreApi, visitResourceId: string): boolean {
  const { queue, sending } = getState().sync;
  return [...queue, ...sending.map(({ queueObject }) => queueObject)].some(
    ({ resourceId }) => resourceId === visitResourceId,
  );
}

/**
 * Sends the files of accepted visits, each in a call of its own, so that a failed one doesn't send the others again.
 * Those of a visit with unsent changes wait too: each change names the files that the server should keep.
 */
export const sendFiles = onceAtATime<void, void>(() => async (dispatch, getState, extra) => {
  const api = { dispatch, getState };
  const isHere = rememberNurse(getState);
  const tried = new Set<string>();
  const disturbed: string[] = [];
  let hasSent = false;
  // The last run may have ended before it could read them.
  const outdatedVisits = new Set(
    getState()
      .sync.unsentFiles.filter(isSettled)
      .map(({ visitResourceId }) => visitResourceId),
  );
  // A file whose visit isn't on the disk yet would be sent a second time after a crash.
  const isStored = await extra.whenStored().then(
    () => true,
    () => false,
  );
  if (isStored) {
    await removeOldFiles(getState());
  } else {
    console.error('[SendFiles] The files to send could not be stored');
  }
  while (selectCanAskServer(getState()) && isHere()) {
    // Asked anew each time: files that are added meanwhile go along.
    const file = getState().sync.unsentFiles.find(
      each => !isSettled(each) && !tried.has(each.id) && !hasUnsentChanges(api, each.visitResourceId),
    );
    const [visitId] = outdatedVisits;
    if (file) {
      tried.add(file.id);
      outdatedVisits.add(file.visitResourceId);
      const outcome = await sendFile(file, api);
      hasSent ||= outcome === 'done';
      if (outcome === 'disturbed') {
        disturbed.push(file.id);
      }
    } else if (visitId && !getState().sync.processingSync) {
      // Not during a sync: it may still bring the visit as it was before the file came, and the next save would drop that.
      outdatedVisits.delete(visitId);
      await refreshVisit(visitId, api);
    } else {
      break;
    }
  }
  if (hasSent && disturbed.length > 0 && isHere()) {
    dispatch(passedOver(disturbed));
  }
});

async function sendFile(file: UnsentFile, api: StoreApi): Promise<'done' | Verdict> {
  const { getState, dispatch } = api;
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
    return 'done';
  } catch (error) {
    const verdict = judgeFailure(error);
    // The nurse may have taken it out of the visit while it was on its way.
    const isWanted = getState().sync.unsentFiles.some(other => other.id === id);
    if (isFinal(verdict, file) && isHere() && isWanted && !hasUnsentChanges(api, file.visitResourceId)) {
      console.error('[SendFiles] A file was refused', describeFailure(error));
      dispatch(fileRefused(file, toTransportError(error)));
    }
    return verdict;
  }
}

/** The server's visit knows the files by now, and not those that were refused. */
async function refreshVisit(visitResourceId: string, api: StoreApi): Promise<void> {
  const isHere = rememberNurse(api.getState);
  const isWanted = () => isHere() && !hasUnsentChanges(api, visitResourceId);
  try {
    const visit = requireRecord<Visit>(await VisitAPI.findById(visitResourceId));
    const { version = 0 } = selectVisit(api.getState(), { visitResourceId }) ?? {};
    // The nurse may have saved it again while the answer was on its way.
    if (isWanted() && visit.version >= version) {
      api.dispatch(sentFilesKnown(visitResourceId));
      api.dispatch(updateVisit(addUnsentFiles(visit, api.getState().sync.unsentFiles)));
    }
  } catch (error) {
    console.log('[SendFiles] The visit could not be read again', describeFailure(error));
    if (isNotFoundError(error) && isWanted()) {
      api.dispatch(sentFilesKnown(visitResourceId));
    }
  }
}
