import { useEffect } from 'react';
import { errorReporting } from '#/device/errorReporting';
import { problemReports } from '#/device/problemReports';
import { getDeviceUserAgent } from '#/device/userAgent';
import { removeOpenedFiles } from '#/data/document/removeOpenedFiles';
import { setSelectedDate } from '#/data/workList/workListActions';
import { EnvironmentType } from '#/foundation/codes/EnvironmentType';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { getDeviceLanguage, i18n, setAppLanguage } from '#/localisation/i18n';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { DISPLAY_PATIENT, DISPLAY_WORKLIST } from '#/core/accessRights/accessRightLists';
import { setApiConfigured } from '#/core/app/appSlice';
import { setAppLock } from '#/core/auth/authActions';
import { logout } from '#/core/auth/authAsyncThunks';
import { selectSessionExpired } from '#/core/auth/authSelectors';
import { loadBanners } from '#/core/banner/bannerAsyncThunks';
import { Config } from '#/core/config/Config';
import { selectEidReader, selectEnvironment } from '#/core/config/configSelectors';
import { setDeviceInfoUserAgent, setEnvironment } from '#/core/config/configSlice';
import { getEnvironmentConfig } from '#/core/config/environments';
import { setApiUrlAndAgent } from '#/core/http/ApiSettings';
import { selectInterventionConceptError } from '#/core/referenceData/referenceDataSelectors';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import {
  selectMobileAccess,
  selectUserError,
  selectUserPermissions,
  selectUserProfile,
} from '#/core/user/userSelectors';

/** Runs once, on the restored state: the app starts locked, on today's worklist, in the nurse's language. */
const appStartup = () => (dispatch: AppDispatch, getState: () => RootState) => {
  const { user, tenantInfo } = getState();
  if (selectSessionExpired(getState())) {
    console.log('[UseStartUp] Session is expired, start logout user');
    void dispatch(logout({ automatic: true }));
    return;
  }
  if (Config.ENVIRONMENT === EnvironmentType.PRD && selectEnvironment(getState()) !== EnvironmentType.PRD) {
    dispatch(setEnvironment(EnvironmentType.PRD));
  }
  dispatch(setAppLock(true));
  dispatch(setSelectedDate(DateFormatter.formatToInternationalDate()));
  void dispatch(loadBanners());
  setAppLanguage(user.language || getDeviceLanguage());
  errorReporting.setTag('environment', selectEnvironment(getState()));
  problemReports.setUser(user.userProfile?.practitionerRole.practitioner.resourceId);
  problemReports.setMetadata('tenant', tenantInfo.tenantName ?? '');
};

/** The effects of a whole run that belong to no screen. */
export function useStartUp() {
  const dispatch = useAppDispatch();
  const environment = useAppSelector(selectEnvironment);
  const eidReader = useAppSelector(selectEidReader);
  const profile = useAppSelector(selectUserProfile);
  const hasMobileAccess = useAppSelector(selectMobileAccess);
  const permissions = useAppSelector(selectUserPermissions);
  const userError = useAppSelector(selectUserError);
  const interventionError = useAppSelector(selectInterventionConceptError);

  // The address can't wait for the user agent, which a device may never tell.
  useEffect(() => {
    let isCurrent = true;
    const { baseUrl } = getEnvironmentConfig(environment);
    setApiUrlAndAgent(baseUrl);
    dispatch(setApiConfigured(true));
    getDeviceUserAgent().then(
      userAgent => {
        if (isCurrent && userAgent) {
          setApiUrlAndAgent(baseUrl, userAgent);
          dispatch(setDeviceInfoUserAgent(userAgent));
        }
      },
      () => console.log('[UseStartUp] The device tells no user agent'),
    );
    return () => {
      isCurrent = false;
    };
  }, [dispatch, environment]);

  useEffect(() => {
    void removeOpenedFiles();
    dispatch(appStartup());
  }, [dispatch]);

  useEffect(() => {
    if (eidReader) {
      problemReports.setMetadata('eidReader', eidReader);
    }
  }, [eidReader]);

  // Rights that aren't loaded yet say nothing about what the nurse may do.
  const hasNoAccess =
    profile !== undefined &&
    (!hasMobileAccess ||
      (permissions !== undefined &&
        !AccessRightUtil.hasAccess(permissions, [...DISPLAY_WORKLIST, ...DISPLAY_PATIENT], 'OR')));
  useEffect(() => {
    if (hasNoAccess) {
      // The sign-in ends here, also when the app is still locked.
      showAlertWithButtons('', i18n.t('noMobileAccess'), [], { showsOnLockScreen: true });
      console.log('[UseStartUp] User has no access rights, start logout user');
      void dispatch(logout({ automatic: true }));
    }
  }, [dispatch, hasNoAccess]);

  useEffect(() => {
    if (userError) {
      showErrorResponseMessage(ErrorMessageKey.USER_ERROR, userError);
    }
  }, [userError]);
  useEffect(() => {
    if (interventionError) {
      showErrorResponseMessage(ErrorMessageKey.GET_INTERVENTIONS, interventionError);
    }
  }, [interventionError]);
}
