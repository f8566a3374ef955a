import equal from 'fast-deep-equal/es6';
import { useRef, useState } from 'react';

import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { useConnection } from '#/ui/components/useConnection';
import { useLeave } from '#/ui/components/useLeave';

interface Saving {
  /** What the nurse filled in. */
  answers: unknown;
  /** Given the moment at which these answers were first sent. */
  send: (authored: string) => Promise<unknown>;
  /** Names the message of a failure. */
  errorKey: string;
}

/** For a form that is saved online and then left: one save at a time, and one step back. */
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
      // The server may have stored them although its answer was lost. It only knows them again with their first time.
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
