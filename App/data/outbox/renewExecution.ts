import { isConflictError } from '#/core/http/transportErrors';
import type { StoreApi } from '#/core/store/OperationApi';
import { randomUUID } from '#/device/uuid';
import type { Visit } from '#/foundation/records/Visit';
import { hasExactly } from '#/foundation/util/containsAll';
import { describeTask } from '#/foundation/util/describeTask';
import { keepChanges } from '#/foundation/util/keepChanges';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { selectActiveDayParts, selectVisit } from '#/data/workList/workListSelectors';
import type { Attempt } from './attemptChange';
import { isChangeOf } from './changeKinds';
import { changeBody } from './laterChanges';
import type { QueueObject } from './queueObject';
import { changeRenewed } from './syncActions';

/**
 * If the office has only given a visit another hour, nurse or remark since she executed it offline, the refused execution,
 * or the change of its plan before that, is replaced by one that the server accepts: otherwise, the next nurse would give
 * the same care again. Returns that one.
 */
export function renewExecution(
  refused: QueueObject,
  { copy, error }: { copy?: Attempt['copy']; error: unknown },
  { getState, dispatch }: StoreApi,
): QueueObject | undefined {
  const { resourceId, originally, request } = refused;
  const newest = copy as Visit | undefined;
  const left = selectVisit(getState(), { visitResourceId: resourceId });
  if (!isChangeOf('visit', refused) || !isConflictError(error) || !newest || !originally || !left) {
    return undefined;
  }
  const raise = newest.version - Number(request.headers?.['If-Match']);
  const before = originally as Visit;
  const isSameTask = hasExactly(describeTask(newest), describeTask(before));
  // Each renewal needs a newer copy, so they come to an end. She may have planned the visit again since.
  if (!(raise > 0 && VisitUtil.isVisitPlanned(newest) && isSameTask && VisitUtil.isVisitExecuted(left))) {
    return undefined;
  }
  const planned = VisitUtil.addDayPartIdToVisit(newest, selectActiveDayParts(getState()));
  const { executor, supervisingNurse, time, timePinned, tourResourceId, dayPartResourceId } = planned;
  const moment = { time, timePinned, tourResourceId, dayPartResourceId };
  const follow = (visit: Visit): Visit => ({
    ...visit,
    ...moment,
    // Hers and the new one.
    ...keepChanges({ note: visit.note }, { note: before.note }, { note: newest.note }),
    version: visit.version + raise,
    // That of another nurse doesn't attest what this one has done.
    supervisingNurse: executor?.resourceId === left.executor?.resourceId ? supervisingNurse : visit.supervisingNurse,
  });
  const renew = (change: QueueObject<'visit'>): QueueObject<'visit'> => {
    const { request: sent } = changeBody(change, follow);
    const headers = { ...sent.headers, 'If-Match': String(Number(sent.headers?.['If-Match']) + raise) };
    return { ...change, request: { ...sent, headers }, originally: change.originally && follow(change.originally) };
  };
  // The server would answer the former key with the refusal.
  const id = randomUUID();
  const queue = getState().sync.queue.map(change =>
    isChangeOf('visit', change) && change.resourceId === resourceId
      ? { ...renew(change), id: change.id === refused.id ? id : change.id }
      : change,
  );
  dispatch(changeRenewed({ queueObject: refused, record: follow(left), queue }));
  return queue.find(change => change.id === id);
}
