import { useState } from 'react';

import { describeFailure } from '#/core/http/transportErrors';
import { showDiscardChangesAlert } from '#/foundation/feedback/alerts';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage, showErrorResponseMessage } from '#/foundation/feedback/messages';
import type { ActionResponse } from '#/foundation/records/ActionResponse';
import { useConnection } from '#/ui/components/useConnection';

interface Deletion {
  title: string;
  message: string;
  remove: () => Promise<ActionResponse>;
  /** Leaves the form, and what showed the record. */
  onDeleted: () => void;
}

/** For a form that deletes its record online, after a question. */
export const useDeleting = () => {
  const { doWhenOnline } = useConnection();
  const [isDeleting, setIsDeleting] = useState(false);

  const carryOut = async ({ remove, onDeleted }: Deletion) => {
    setIsDeleting(true);
    try {
      const { success, errors = [] } = await remove();
      if (success) {
        return onDeleted();
      }
      showErrorMessage({ message: errors.join(' ') });
    } catch (failure) {
      console.error('[UseDeleting] A record could not be deleted', describeFailure(failure));
      showErrorResponseMessage(ErrorMessageKey.DEFAULT, failure);
    }
    setIsDeleting(false);
  };

  const askToDelete = (deletion: Deletion) =>
    doWhenOnline(() =>
      showDiscardChangesAlert({
        title: deletion.title,
        message: deletion.message,
        onConfirm: () => void carryOut(deletion),
      }),
    );

  return { isDeleting, askToDelete };
};
