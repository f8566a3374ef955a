import { pinStore } from '#/device/pinStore';
import { describeFailure } from '#/core/http/transportErrors';

/** Never fails: a PIN that can't be deleted must stop neither the sign-out nor the next nurse's sign-in. */
export const forgetPin = (): Promise<void> =>
  pinStore.deletePin().catch((failure: unknown) => {
    console.error('[ForgetPin] The PIN could not be deleted:', describeFailure(failure));
  });
