import { isRefused } from '#/core/http/isRefused';
import { describeFailure, isConflictError, toTransportError, type TransportError } from '#/core/http/transportErrors';
import { isChangeOf, kindOf } from './changeKinds';
import { isServerAvailable } from './isServerAvailable';
import type { ChangedRecords, QueueObject, RecordName } from './queueObject';

/**
 * Why a change wasn't saved:
 *
 * - `refused`: the server would refuse it again, or it isn't worth keeping.
 * - `unclear`: the server neither accepted nor refused it, but answers other requests.
 * - `unreachable`: the server answers nothing.
 */
export type Failure = 'refused' | 'unclear' | 'unreachable';

interface FoundCopy<Name extends RecordName> {
  /** The server's current record, if it was read to find out. If that failed, the record before the change. */
  copy?: ChangedRecords[Name];
  isRead?: boolean;
}

/** The result of sending a change. */
export type Attempt<Name extends RecordName = RecordName> = FoundCopy<Name> &
  ({ outcome: 'done'; answer?: unknown } | { outcome: Failure; error: TransportError });

interface Finding<Name extends RecordName> extends FoundCopy<Name> {
  isDone: boolean;
  /** Set if the server's copy couldn't be read, so that the outcome is unknown. */
  error?: TransportError;
}

/** Returns whether the copy is newer than the record that was changed, or undefined if they have no versions. */
function isNewer(copy: unknown, { request }: QueueObject): boolean | undefined {
  const { version } = (copy ?? {}) as { version?: number };
  const before = request.headers?.['If-Match'];
  return version === undefined || before === undefined ? undefined : version > Number(before);
}

async function findCopy<Name extends RecordName>(change: QueueObject<Name>): Promise<Finding<Name>> {
  const kind = kindOf(change);
  try {
    const copy = await kind.readServerCopy(change);
    // Each change raises the version, and later changes expect that, even if she saved the record as it was.
    return { copy, isRead: true, isDone: isNewer(copy, change) !== false && kind.isAppliedTo(copy, change) };
  } catch (failure) {
    console.error(`[AttemptChange] The server's copy could not be read for ${change.action}`, describeFailure(failure));
    // A refused read counts as "not done".
    return {
      copy: change.originally,
      isDone: false,
      error: isRefused(failure) ? undefined : toTransportError(failure),
    };
  }
}

/**
 * After a lost answer, the server may refuse a change because it already has it, while the copy that it returns is
 * still the old one. Returns whether the copy shows why it refuses: somebody else has changed or deleted the record.
 */
function explainsRefusal(copy: unknown, { status }: TransportError, change: QueueObject): boolean {
  const isAboutCopy = status === 404 || status === 409;
  return !isAboutCopy || (copy ? isNewer(copy, change) === true : status === 404);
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
  // A notice, such as that a file was opened, isn't the nurse's work: it only waits when there is no connection.
  const isNotice = isChangeOf('nothing', change);
  const judge = async (error: TransportError) =>
    (await isServerAvailable(error)) ? (isNotice ? 'refused' : 'unclear') : 'unreachable';
  if (hasLeft && !resourceId) {
    // The server creates the ids of these records, so a repeated request could create them twice.
    const { copy, isDone, error } = await findCopy(change);
    if (isDone) {
      return { outcome: 'done', copy };
    }
    if (error) {
      return { outcome: await judge(error), error };
    }
  }
  try {
    return { outcome: 'done', answer: await kindOf(change).send(change) };
  } catch (failure) {
    const error = toTransportError(failure);
    // A first attempt joins the queue whatever the cause, so the server needn't be asked whether it is available.
    const isQueued = isFirstAttempt && !isNotice;
    const outcome = isRefused(error) ? 'refused' : isQueued ? 'unclear' : await judge(error);
    if (outcome === 'unreachable' || (isFirstAttempt && outcome !== 'refused')) {
      return { outcome, error };
    }
    const { copy, isRead, isDone, error: readError } = await findCopy(change);
    if (isDone && !isFirstAttempt) {
      return { outcome: 'done', copy };
    }
    // After a lost answer, a refusal counts when the copy explains it, or when it is repeated.
    const isUnexplained = hasLeft && !(change.failures?.wasRefused || explainsRefusal(copy, error, change));
    // From the queue, the copy also tells whether a conflict can be solved: see `renewExecution`.
    const needsCopy = hasLeft || (isConflictError(error) && !isFirstAttempt);
    const isDoubtful = isUnexplained || (needsCopy && readError);
    return { outcome: isDoubtful ? 'unclear' : outcome, error, copy, isRead };
  }
}
