import { ApiSettings } from './ApiSettings';
import type { TransportError } from './transportErrors';

/** Callers end silently, as after a cancelled request: whoever holds the phone now didn't ask for the result. */
export const createNurseLeftError = (): TransportError => ({ reason: 'CANCELLED', message: 'The nurse has left' });

/**
 * Rejects as cancelled if the nurse has signed out by the time the promise settles, even if another one has signed in
 * since. Requests do this by themselves. Wrap what else an operation waits for, such as files, the disk or the card
 * reader: it would otherwise go on in the next nurse's name.
 */
export const cancelOnNurseChange = <Result>(promise: Promise<Result>): Promise<Result> => {
  const { nurseNumber } = ApiSettings;
  return promise.finally(() => {
    if (nurseNumber !== ApiSettings.nurseNumber) {
      throw createNurseLeftError();
    }
  });
};
