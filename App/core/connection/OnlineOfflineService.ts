import { describeFailure, isConnectionError, toTransportError } from '#/core/http/transportErrors';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import { selectCanPerformOnline } from './connectionSelectors';

interface OnlineRequest<Answer> {
  /** Only for reads: changes go through `carryOutChange`, which sends them only once. */
  callOnline: () => Promise<Answer>;
  /** Called instead when the server can't be asked or reached. */
  findOffline?: () => Answer | undefined | Promise<Answer | undefined>;
  /** An `ErrorMessageKey` for the message about any other failure. */
  errorKey?: string;
  /** Called instead of showing that message. */
  onError?: (error: unknown) => void;
}

export const OnlineOfflineService = {
  /** Never fails. Returns nothing when there was no answer: the nurse has seen a message, or the call was cancelled. */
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
