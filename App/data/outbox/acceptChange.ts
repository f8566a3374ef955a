import { describeFailure } from '#/core/http/transportErrors';
import type { StoreApi } from '#/core/store/OperationApi';
import type { Attempt } from './attemptChange';
import { kindOf } from './changeKinds';
import { findLaterChanges } from './laterChanges';
import type { ChangedRecords, QueueObject, RecordName } from './queueObject';
import { changeAccepted } from './syncActions';

type Accepted<Name extends RecordName> = Extract<Attempt<Name>, { outcome: 'done' }>;

/** Applies the server's answer. The change counts as saved even if that fails: sending it again would repeat it. */
export function acceptAttempt<Name extends RecordName>(
  queueObject: QueueObject<Name>,
  { copy, answer }: Accepted<Name>,
  api: StoreApi,
  record?: ChangedRecords[Name],
): ChangedRecords[Name] | undefined {
  try {
    const accepted = copy ?? kindOf(queueObject).readAnswer(answer, queueObject) ?? record;
    acceptChange(queueObject, accepted, api);
    return accepted;
  } catch (error) {
    console.error(`[AcceptChange] The answer to ${queueObject.action} could not be applied`, describeFailure(error));
    api.dispatch(changeAccepted({ queueObject, keepsLocalCopy: true }));
    return record;
  }
}

/** Replaces the local copy with the server's record, unless later changes of it are still queued. */
export function acceptChange<Name extends RecordName>(
  queueObject: QueueObject<Name>,
  record: ChangedRecords[Name] | undefined,
  { getState, dispatch }: StoreApi,
) {
  const { deletes, findFiles } = kindOf(queueObject);
  const { documents, mergesInto } = queueObject;
  const keepsLocalCopy = (!record && !deletes) || findLaterChanges(getState().sync.queue, queueObject).length > 0;
  const files = record && documents ? findFiles?.(documents, record, mergesInto) : undefined;
  dispatch(changeAccepted({ queueObject, record, files: deletes ? [] : files, keepsLocalCopy }));
}
