import { isRefused, judgeFailure, type Verdict } from '#/core/http/judgeFailure';
import { describeFailure, toTransportError, type TransportError } from '#/core/http/transportErrors';
import { kindOf } from './changeKinds';
import type { ChangedRecords, QueueObject, RecordName } from './queueObject';

/** The result of sending a change. `copy` is the server's current record, if it was read to find out. */
export type Attempt<Name extends RecordName = RecordName> = { copy?: ChangedRecords[Name] } & (
  { outcome: 'done'; answer?: unknown } | { outcome: Verdict; error: TransportError }
);

interface Finding<Name extends RecordName> {
  copy?: ChangedRecords[Name];
  isDone: boolean;
  /** Set if the server's copy couldn't be read, so that the outcome is unknown. */
  error?: TransportError;
}

async function findCopy<Name extends RecordName>(change: QueueObject<Name>): Promise<Finding<Name>> {
  const kind = kindOf(change);
  try {
    const copy = await kind.readServerCopy(change);
    return { copy, isDone: kind.isAppliedTo(copy, change) };
  } catch (failure) {
    console.error(`[AttemptChange] The server's copy could not be read for ${change.action}`, describeFailure(failure));
    const error = toTransportError(failure);
    // A refused read counts as "not done"; an error without a status means an unreadable answer, which proves nothing.
    return { copy: change.originally, isDone: false, error: error.status && isRefused(error) ? undefined : error };
  }
}

/**
 * Sends a change, online or from the queue. An earlier attempt may have succeeded although its answer was lost, and not
 * every server recognises the `Idempotency-Key`: before a change counts as refused, the server's copy is compared with
 * it. With `isFirstAttempt` there was no earlier attempt.
 */
export async function attemptChange<Name extends RecordName>(
  change: QueueObject<Name>,
  isFirstAttempt = false,
): Promise<Attempt<Name>> {
  const { hasLeft, resourceId } = change;
  if (hasLeft && !resourceId) {
    // The server creates the ids of these records, so a repeated request could create them twice.
    const { copy, isDone, error } = await findCopy(change);
    if (isDone) {
      return { outcome: 'done', copy };
    }
    if (error) {
      return { outcome: 'unclear', error };
    }
  }
  try {
    return { outcome: 'done', answer: await kindOf(change).send(change) };
  } catch (failure) {
    const error = toTransportError(failure);
    const outcome = judgeFailure(failure);
    if (outcome === 'unreachable' || isFirstAttempt) {
      return { outcome, error };
    }
    const { copy, isDone, error: isUnclear } = await findCopy(change);
    if (isDone) {
      return { outcome: 'done', copy };
    }
    return { outcome: hasLeft && isUnclear ? 'unclear' : outcome, error, copy };
  }
}
