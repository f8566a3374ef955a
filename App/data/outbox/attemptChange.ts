import { isRefused, judgeFailure, type Verdict } from '#/core/http/judgeFailure';
import { describeFailure, toTransportError, type TransportError } from '#/core/http/transportErrors';
import { kindOf } from './changeKinds';
import type { ChangedRecords, QueueObject, RecordName } from './queueObject';

/** What became of a change. With a `copy` the server was asked for the record as it has it. */
export type Attempt<Name extends RecordName = RecordName> = { copy?: ChangedRecords[Name] } & (
  { outcome: 'done'; answer?: unknown } | { outcome: Verdict; error: TransportError }
);

interface Finding<Name extends RecordName> {
  copy?: ChangedRecords[Name];
  isDone: boolean;
  /** Why nobody can tell. */
  error?: TransportError;
}

async function findCopy<Name extends RecordName>(change: QueueObject<Name>): Promise<Finding<Name>> {
  const kind = kindOf(change);
  try {
    const copy = await kind.readServerCopy(change);
    return { copy, isDone: kind.isHeldBy(copy, change) };
  } catch (failure) {
    console.error(`[AttemptChange] The server's copy could not be read for ${change.action}`, describeFailure(failure));
    const error = toTransportError(failure);
    // Without a status it was no refusal: the answer was one that nobody can read.
    return { copy: change.originally, isDone: false, error: error.status && isRefused(error) ? undefined : error };
  }
}

/**
 * Sends a change, online or from the queue. An earlier attempt may have arrived although its answer was lost, and not
 * every server knows its key again: before the change counts as refused, the server's copy shows whether it was done.
 * Only one that the nurse has just made can't have arrived before.
 */
export async function attemptChange<Name extends RecordName>(
  change: QueueObject<Name>,
  isJustMade = false,
): Promise<Attempt<Name>> {
  const { hasLeft, resourceId } = change;
  if (hasLeft && !resourceId) {
    // Only the server gives these records an id, so it may take a repeat for another one.
    const { copy, isDone, error } = await findCopy(change);
    if (isDone) {
      return { outcome: 'done', copy };
    }
    if (error) {
      return { outcome: 'disturbed', error };
    }
  }
  try {
    return { outcome: 'done', answer: await kindOf(change).send(change) };
  } catch (failure) {
    const error = toTransportError(failure);
    const outcome = judgeFailure(failure);
    if (outcome === 'unheard' || isJustMade) {
      return { outcome, error };
    }
    const { copy, isDone, error: isUnclear } = await findCopy(change);
    if (isDone) {
      return { outcome: 'done', copy };
    }
    return { outcome: hasLeft && isUnclear ? 'disturbed' : outcome, error, copy };
  }
}
