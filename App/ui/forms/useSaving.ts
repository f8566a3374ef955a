import equal from 'fast-deep-equal/es6';
import { useRef, useState } from 'react';

import { hideFlashMessage } from '#/device/flashMessages';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { useConnection } from '#/ui/components/useConnection';
import { useLeave } from '#/ui/components/useLeave';

interface Saving {
  /** What the nurse filled in. */
  answers: unknown;
  /** Receives the time of the first attempt to send these answers. */
  send: (authored: string) => Promise<unknown>;
  /** The translation key of the error message. */
  errorKey: string;
}

/** Saves a form online and then closes it. Ignores further presses while saving. */
export const useSaving = (onSaved?: () => void) => {
  const leave = useLeave();
  const { doWhenOnline } = useConnection();
  const [isSaving, setIsSaving] = useState(false);
  const isRunning = useRef(false);
  const attempt = useRef<{ answers: unknown; authored: string }>(undefined);

  const save = ({ answers, send, errorKey }: Saving) =>
    doWhenOnline(async () => {
      if (isRunning.current) {
        return;
      }
      isRunning.current = true;
      setIsSaving(true);
      // A message about the previous attempt would look like the result of this one.
      hideFlashMessage();
      // A retry keeps the time of the first attempt, so that answers that were saved already are recognised.
      if (!attempt.current || !equal(attempt.current.answers, answers)) {
        attempt.current = { answers, authored: DateFormatter.formatIsoNow() };
      }
      try {
        await send(attempt.current.authored);
      } catch (failure) {
        showErrorResponseMessage(errorKey, failure);
        isRunning.current = false;
        setIsSaving(false);
        return;
      }
      onSaved?.();
      leave();
    });

  return { isSaving, save, leave };
};
