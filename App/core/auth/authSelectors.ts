import { DateUtil } from '#/foundation/util/DateUtil';
import type { RootState } from '#/core/store/RootState';

/** After that many days without a refresh, the nurse has to sign in again. */
const MAX_SESSION_DAYS = 30;

export const selectAccessToken = ({ auth }: RootState) => auth.loginData?.accessToken;
export const selectAccessTokenExpirationDate = ({ auth }: RootState) => auth.loginData?.accessTokenExpirationDate;
export const selectRefreshToken = ({ auth }: RootState) => auth.loginData?.refreshToken;
export const selectShouldRefreshAccessToken = ({ auth }: RootState) => auth.shouldRefreshAccessToken;
export const selectAppLocked = ({ auth }: RootState) => auth.locked;
export const selectError = ({ auth }: RootState) => auth.error;
export const selectSessionExpired = ({ auth }: RootState) =>
  auth.lastRefreshDate !== '' && DateUtil.daysFromToday(auth.lastRefreshDate) > MAX_SESSION_DAYS;
