import equal from 'fast-deep-equal/es6';
import { useRef } from 'react';

import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { whileSaving } from '#/foundation/feedback/saving';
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

/** Saves a form online and then closes it. */
export const useSaving = (onSaved?: () => void) => {
  const leave = useLeave();
  const { doWhenOnline } = useConnection();
  const attempt = useRef<{ answers: unknown; authored: string }>(undefined);

  const send = async ({ answers, send: sendAnswers, errorKey }: Saving) => {
    // A retry keeps the time of the first attempt, so that answers that were saved already are recognised.
    if (!attempt.current || !equal(attempt.current.answers, answers)) {
      attempt.current = { answers, authored: DateFormatter.formatIsoNow() };
    }
    try {
      await sendAnswers(attempt.current.authored);
    } catch (failure) {
      showErrorResponseMessage(errorKey, failure);
      return;
    }
    onSaved?.();
    leave();
  };

  return { save: (saving: Saving) => doWhenOnline(() => void whileSaving(() => send(saving))), leave };
};
