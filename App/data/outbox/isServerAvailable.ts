import { isRefused } from '#/core/http/isRefused';
import { toTransportError } from '#/core/http/transportErrors';
import { UserAPI } from '#/core/user/UserAPI';
import { isCancelled } from '#/foundation/records/ErrorResponse';

/**
 * After a request that got no clear answer: returns whether the server answers a question about no record, be it with an
 * error of its own. If so, the fault lies with that request only, and others may succeed. Statuses above 500 tell that
 * there is no server to answer.
 */
export const isServerAvailable = async (failure: unknown): Promise<boolean> =>
  !isCancelled(failure) &&
  UserAPI.findMe().then(
    () => true,
    (error: unknown) => isRefused(error) || toTransportError(error).status === 500,
  );
