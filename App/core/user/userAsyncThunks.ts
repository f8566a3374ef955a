/*
 * Loads the nurse, her profile and her rights together, and decides what a failure means. The
 * slice gets either all three or undefined, which leaves the stored ones in use. Rights are
 * treated more mildly: stored ones stand in for a failed read, so a new user and profile still get
 * through.
 */
import type { AccessRight } from '#/core/accessRights/AccessRight';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import { describeFailure } from '#/core/http/transportErrors';
import { createRead } from '#/core/store/createRead';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import type { User } from './User';
import { UserAPI } from './UserAPI';
import type { UserProfile } from './UserProfile';

interface UserInfo {
  user: User;
  profile: UserProfile;
  permissions: AccessRight[];
}

async function findPermissions(stored: AccessRight[] | undefined): Promise<AccessRight[]> {
  try {
    return AccessRightUtil.transform(await UserAPI.findPermissions());
  } catch (error) {
    // A cancelled read is thrown on even when rights are stored, so the whole load ends without
    // new data.
    if (!stored || isCancelled(error)) {
      throw error;
    }
    console.error('[UserAsyncThunks] Could not retrieve permissions', describeFailure(error));
    return stored;
  }
}

/** Rejected only when nothing is stored that could stay in use. */
export const findUserInfo = createRead(
  'user/findUserInfo',
  selectCanAskServer,
  async (_: void, getState): Promise<UserInfo | undefined> => {
    const stored = getState().user;
    try {
      const [user, profile, permissions] = await Promise.all([
        UserAPI.findMe(),
        UserAPI.findMyProfile(),
        findPermissions(stored.userPermissions),
      ]);
      return { user, profile, permissions };
    } catch (error) {
      // The user alone isn't enough: `userChanged` stores her before any rights are loaded, and a
      // failure at that point must be reported.
      if (isCancelled(error) || (stored.user && stored.userPermissions)) {
        console.log('[UserAsyncThunks] What is stored stays in use', describeFailure(error));
        return undefined;
      }
      throw error;
    }
  },
);
