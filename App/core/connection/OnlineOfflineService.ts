import { describeFailure, isConnectionError, toTransportError } from '#/core/http/transportErrors';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import { selectCanPerformOnline } from './connectionSelectors';

export interface OnlineRequest<Answer> {
  /** A read: what changes something goes through `carryOutChange`, which sends it only once. */
  callOnline: () => Promise<Answer>;
  /** In its place when the server can't be asked or reached. */
  findOffline?: () => Answer | undefined | Promise<Answer | undefined>;
  /** An `ErrorMessageKey` for the message about any other failure. */
  errorKey?: string;
  /** In place of that message. */
  onError?: (error: unknown) => void;
}

export const OnlineOfflineService = {
  /** Never fails. Gives nothing when there was no answer: the nurse has read why, or the call was cancelled. */
  processRequest:
    <Answer>({ callOnline, findOffline, errorKey = ErrorMessageKey.DEFAULT, onError }: OnlineRequest<Answer>) =>
    async (_dispatch: AppDispatch, getState: () => RootState): Promise<Answer | undefined> => {
      if (!selectCanPerformOnline(getState())) {
        return findOffline?.();
      }
      try {
        return await callOnline();
      } catch (error) {
        if (isCancelled(error)) {
          return undefined;
        }
        const { method, path } = toTransportError(error);
        if (isConnectionError(error)) {
          console.log(`[OnlineOfflineService] Connection issue for ${method} ${path}, fallback to offline`);
          return findOffline?.();
        }
        console.error(`[OnlineOfflineService] Request failed: ${method} ${path}`, describeFailure(error));
        if (onError) {
          onError(error);
        } else {
          showErrorResponseMessage(errorKey, error);
        }
        return undefined;
      }
    },
};
