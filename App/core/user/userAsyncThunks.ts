import type { AccessRight } from '#/core/accessRights/AccessRight';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import type { User } from './User';
import { rememberNurse } from './rememberNurse';
import { UserAPI } from './UserAPI';
import type { UserProfile } from './UserProfile';

export interface UserInfo {
  user: User;
  profile: UserProfile;
  permissions: AccessRight[];
}

async function findPermissions(stored: AccessRight[] | undefined): Promise<AccessRight[]> {
  try {
    return AccessRightUtil.transform(await UserAPI.findPermissions());
  } catch (error) {
    console.error('[useUserApi] Could not retrieve permissions', error);
    if (stored) {
      return stored;
    }
    throw error;
  }
}

/** Fulfilled without a value when what is stored stays in use. */
export const findUserInfo = createAppAsyncThunk<UserInfo | undefined, void>(
  'user/findUserInfo',
  async (_, { getState, rejectWithValue }) => {
    if (!selectCanAskServer(getState())) {
      return undefined;
    }
    // An answer that comes after the sign-out must not bring the nurse back, nor put her in the place of the next one.
    const isHere = rememberNurse(getState);
    const isSignedIn = () => getState().auth.loginData !== undefined && isHere();
    try {
      const [user, profile] = await Promise.all([UserAPI.findMe(), UserAPI.findMyProfile()]);
      const permissions = await findPermissions(getState().user.userPermissions);
      return isSignedIn() ? { user, profile, permissions } : undefined;
    } catch (error) {
      const { user, userPermissions } = getState().user;
      return isSignedIn() && !(user && userPermissions) ? rejectWithValue(error) : undefined;
    }
  },
);
