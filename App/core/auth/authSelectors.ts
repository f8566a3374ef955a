import { DateUtil } from '#/foundation/util/DateUtil';
import type { RootState } from '#/core/store/RootState';
import { selectPersonId } from '#/core/user/userSelectors';

/** After that many days without a refresh, the nurse has to sign in again. */
const MAX_SESSION_DAYS = 30;

export const selectAccessToken = ({ auth }: RootState) => auth.loginData?.accessToken;
export const selectTokenRenewalDate = ({ auth }: RootState) => auth.loginData?.renewalDate;
export const selectRefreshToken = ({ auth }: RootState) => auth.loginData?.refreshToken;
export const selectShouldRefreshAccessToken = ({ auth }: RootState) => auth.shouldRefreshAccessToken;
/** Her sign-in has ended without her, and what she was entering waits for her return. */
export const selectAwaitsNurse = (state: RootState) =>
  state.auth.loginData === undefined && selectPersonId(state) !== undefined;
export const selectAppLocked = ({ auth }: RootState) => auth.locked;
export const selectError = ({ auth }: RootState) => auth.error;
export const selectSessionExpired = ({ auth }: RootState) =>
  auth.lastRefreshDate !== '' && DateUtil.daysFromToday(auth.lastRefreshDate) > MAX_SESSION_DAYS;
