import { DateUtil } from '#/foundation/util/DateUtil';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { DISPLAY_PATIENT, DISPLAY_WORKLIST } from '#/core/accessRights/accessRightLists';
import type { RootState } from '#/core/store/RootState';

/** This app's name in the list of applications that a user may use. */
const APPLICATION = 'MOBILE';

export const selectUser = (state: RootState) => state.user.user;
/** Identifies the nurse beyond this app. Early versions stored only her profile. */
export const selectPersonId = ({ user: { user, userProfile } }: RootState): string | undefined =>
  user?.danteroPersonId ?? userProfile?.practitionerRole?.practitioner?.danteroPersonId;
export const selectUserProfile = (state: RootState) => state.user.userProfile;
export const selectUserError = (state: RootState) => state.user.error;
/** Absent while they aren't loaded. */
export const selectUserPermissions = (state: RootState) => state.user.userPermissions;
export const selectIsCoordinator = (state: RootState) => Boolean(state.user.user?.coordinator);
export const selectIsTeamCoordinator = (state: RootState) => Boolean(state.user.user?.teamCoordinator);
export const selectCoordinatesOthers = (state: RootState) =>
  selectIsCoordinator(state) || selectIsTeamCoordinator(state);
/** The id of the user's role, by which the records of care name her. */
export const selectUserId = (state: RootState) => state.user.userProfile?.practitionerRole.resourceId;
export const selectUserInfo = (state: RootState) => state.user.userProfile?.practitionerRole.practitioner;
export const selectUserLanguage = (state: RootState) => state.user.language;
export const selectPincodeActive = (state: RootState) => state.user.isPinCodeActive;
export const selectUseTouch = (state: RootState) => state.user.useTouch;
export const selectAutoAppLockInterval = (state: RootState) => state.user.autoAppLockInterval;
export const selectAutoAppLockIntervalMs = (state: RootState) =>
  DateUtil.convertMinutesToMilliSeconds(state.user.autoAppLockInterval);
export const selectThemeMode = (state: RootState) => state.user.themeMode;
export const selectMobileAccess = ({ user: { userProfile } }: RootState): boolean => {
  const applications = userProfile?.clientApplicationAccess;
  return !Array.isArray(applications) || applications.includes(APPLICATION);
};
/** The nurse may not use the app at all. False while her rights aren't loaded. */
export const selectHasNoAccess = (state: RootState): boolean => {
  const { userProfile, userPermissions } = state.user;
  return (
    userProfile !== undefined &&
    (!selectMobileAccess(state) ||
      (userPermissions !== undefined &&
        !AccessRightUtil.hasAccess(userPermissions, [...DISPLAY_WORKLIST, ...DISPLAY_PATIENT], 'OR')))
  );
};
export const selectDefaultMappingApp = (state: RootState) => state.user.defaultMappingApp;
