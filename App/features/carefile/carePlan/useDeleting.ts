/*
 * Leads a deletion through the connection check, the nurse's confirmation and the request itself.
 * Only an answer with `success` calls `onDeleted`; otherwise an error is shown and the form's
 * closing callback isn't run. The caller supplies the request and the texts, so the same path
 * serves different kinds of record.
 */
import { describeFailure } from '#/core/http/transportErrors';
import { showDiscardChangesAlert } from '#/foundation/feedback/alerts';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage, showErrorResponseMessage } from '#/foundation/feedback/messages';
import { whileSaving } from '#/foundation/feedback/saving';
import type { ActionResponse } from '#/foundation/records/ActionResponse';
import { useConnection } from '#/ui/components/useConnection';

interface Deletion {
  title: string;
  message: string;
  remove: () => Promise<ActionResponse>;
  /** Closes the form and the screens that showed the record. */
  onDeleted: () => void;
}

/** Returns a function that deletes the record of a form online, after a confirmation. */
export const useDeleting = () => {
  const { doWhenOnline } = useConnection();

  const carryOut = async ({ remove, onDeleted }: Deletion) => {
    try {
      // A deletion can fail in two ways: an answer without `success`, whose errors are joined into
      // one message, or a rejected promise, handled in the `catch`.
      const { success, errors = [] } = await remove();
      if (success) {
        return onDeleted();
      }
      showErrorMessage({ message: errors.join(' ') });
    } catch (failure) {
      console.error('[useDeleting] A record could not be deleted', describeFailure(failure));
      showErrorResponseMessage(ErrorMessageKey.DEFAULT, failure);
    }
  };

  return (deletion: Deletion) =>
    doWhenOnline(() =>
      showDiscardChangesAlert({
        title: deletion.title,
        message: deletion.message,
        // `carryOut` handles a failed removal itself, so the promise is dropped here.
        onConfirm: () => void whileSaving(() => carryOut(deletion)),
      }),
    );
};
