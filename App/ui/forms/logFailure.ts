import { describeFailure } from '#/core/http/transportErrors';

/** For the `send` of `useSaving`, which only tells the nurse. `text` says what failed, and where. */
export const logFailure = <Answer>(call: Promise<Answer>, text: string): Promise<Answer> =>
  call.catch((failure: unknown) => {
    console.error(text, describeFailure(failure));
    throw failure;
  });
