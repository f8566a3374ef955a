import { useEffect, useRef, useState } from 'react';
import { problemReports } from '#/device/problemReports';
import { getDeviceUserAgent } from '#/device/userAgent';
import { removeOpenedFiles } from '#/data/document/removeOpenedFiles';
import { setSelectedDate } from '#/data/workList/workListActions';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { getDeviceLanguage, i18n, setAppLanguage } from '#/localisation/i18n';
import { setApiConfigured } from '#/core/app/appSlice';
import { setAppLock } from '#/core/auth/authActions';
import { logout } from '#/core/auth/authAsyncThunks';
import { selectSessionExpired } from '#/core/auth/authSelectors';
import { loadBanners } from '#/core/banner/bannerAsyncThunks';
import { selectEidReader, selectEnvironmentConfig } from '#/core/config/configSelectors';
import { setDeviceInfoUserAgent } from '#/core/config/configSlice';
import { setApiUrlAndAgent } from '#/core/http/ApiSettings';
import type { TransportError } from '#/core/http/transportErrors';
import { selectInterventionConceptError } from '#/core/referenceData/referenceDataSelectors';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import { restorePhoto } from '#/ui/documents/leftPhotos';
import { selectTenantName } from '#/core/tenant/tenantInfoSelectors';
import { selectHasNoAccess, selectUserError, selectUserInfo, selectUserLanguage } from '#/core/user/userSelectors';

/** Runs once, on the restored state: the app starts locked, on today's worklist, in the nurse's language. */
const appStartup = () => (dispatch: AppDispatch, getState: () => RootState) => {
  if (selectSessionExpired(getState())) {
    console.log('[useStartUp] Session is expired, start logout user');
    void dispatch(logout());
    return;
  }
  dispatch(setAppLock(true));
  dispatch(setSelectedDate(DateFormatter.formatToInternationalDate()));
  void dispatch(loadBanners());
  setAppLanguage(selectUserLanguage(getState()) || getDeviceLanguage());
};

/**
 * Shows a failure once, though each automatic retry may fail again. A failure restored from an earlier run isn't shown.
 */
function useFailureMessage(errorKey: string, latestFailure?: TransportError) {
  const [storedFailure] = useState(latestFailure);
  const wasShown = useRef(false);
  const failure = latestFailure === storedFailure ? undefined : latestFailure;
  useEffect(() => {
    if (failure && !wasShown.current) {
      showErrorResponseMessage(errorKey, failure);
    }
    wasShown.current = failure !== undefined;
  }, [errorKey, failure]);
}

/** Effects that last as long as the app and belong to no screen. */
export function useStartUp() {
  const dispatch = useAppDispatch();
  const { type: environment, baseUrl } = useAppSelector(selectEnvironmentConfig);
  const eidReader = useAppSelector(selectEidReader);
  const tenantName = useAppSelector(selectTenantName);
  const nurse = useAppSelector(selectUserInfo);
  const hasNoAccess = useAppSelector(selectHasNoAccess);

  // The address is set first: some devices never report a user agent.
  useEffect(() => {
    let isCurrent = true;
    setApiUrlAndAgent(baseUrl);
    dispatch(setApiConfigured(true));
    getDeviceUserAgent().then(
      userAgent => {
        if (isCurrent && userAgent) {
          setApiUrlAndAgent(baseUrl, userAgent);
          dispatch(setDeviceInfoUserAgent(userAgent));
        }
      },
      () => console.log('[useStartUp] The device tells no user agent'),
    );
    return () => {
      isCurrent = false;
    };
  }, [dispatch, baseUrl]);

  useEffect(() => {
    void removeOpenedFiles().then(() => dispatch(restorePhoto()));
    dispatch(appStartup());
  }, [dispatch]);

  useEffect(() => {
    problemReports.setDetails({
      user: nurse?.resourceId,
      first_name: nurse?.firstName,
      last_name: nurse?.lastName,
      Environment: environment,
      tenant: tenantName,
      eidReader,
    });
  }, [nurse, environment, tenantName, eidReader]);

  useEffect(() => {
    if (hasNoAccess) {
      console.log('[useStartUp] User has no access rights, start logout user');
      // Not before: signing out closes all dialogs.
      void dispatch(logout()).then(() => showAlertWithButtons('', i18n.t('noMobileAccess'), []));
    }
  }, [dispatch, hasNoAccess]);

  useFailureMessage(ErrorMessageKey.USER_ERROR, useAppSelector(selectUserError));
  useFailureMessage(ErrorMessageKey.GET_INTERVENTIONS, useAppSelector(selectInterventionConceptError));
}
