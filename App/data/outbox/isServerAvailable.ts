import { UserAPI } from '#/core/user/UserAPI';
import { isCancelled } from '#/foundation/records/ErrorResponse';

/**
 * After a request that got no clear answer: returns whether the server answers a question about no record. If so, the
 * fault lies with that request only, and others may succeed.
 */
export const isServerAvailable = async (failure: unknown): Promise<boolean> =>
  !isCancelled(failure) &&
  UserAPI.findMe().then(
    () => true,
    () => false,
  );
