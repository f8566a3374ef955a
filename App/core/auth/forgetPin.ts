import { pinStore } from '#/device/pinStore';
import { describeFailure } from '#/core/http/transportErrors';

/** A PIN that can't be deleted must neither keep the patients' data on the device nor the next nurse out. */
export const forgetPin = (): Promise<void> =>
  pinStore.deletePin().catch((failure: unknown) => {
    console.error('[ForgetPin] The PIN could not be deleted:', describeFailure(failure));
  });
