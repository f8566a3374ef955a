import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect, useMemo, useState } from 'react';
import { useEidReader } from '#/data/eid/useEidReader';
import { onBackButton } from '#/device/backButton';
import { BluetoothEmitter } from '#/device/cardReader';
import { hideFlashMessage } from '#/device/flashMessages';
import { isAndroid } from '#/device/platform';
import { EidModalContainer } from '#/features/eid/EidModalContainer';
import { IconType } from '#/foundation/theme/IconType';
import { useColors } from '#/foundation/theme/useColors';
import { i18n } from '#/localisation/i18n';
import { BannerContainer } from '#/shell/banners/BannerContainer';
import { NavRoot } from '#/shell/navigation/NavRoot';
import { VersionUpdateContainer } from '#/shell/version/VersionUpdateContainer';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { DISPLAY_WORKLIST } from '#/core/accessRights/accessRightLists';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { useAnalyticsSetup } from '#/core/analytics/useAnalyticsSetup';
import { authRefresh, setAppLock } from '#/core/auth/authActions';
import { selectAppLocked, selectTokenRenewalDate } from '#/core/auth/authSelectors';
import { attachNavigation, navigationRef, NavigationService } from '#/core/navigation/NavigationService';
import { Screens } from '#/core/navigation/Screens';
import { useConnectivity } from '#/startup/useConnectivity';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { selectAutoAppLockIntervalMs, selectUserPermissions } from '#/core/user/userSelectors';
import { ErrorBoundary } from '#/ui/components/ErrorBoundary';
import { FlashMessageHost } from '#/ui/components/FlashMessageHost';
import { SavingLayer } from '#/ui/components/SavingLayer';
import { TouchWatch } from './TouchWatch';
import { useInactivity } from './useInactivity';
import { useStartUp } from './useStartUp';

export function MainNavigator() {
  const { dispatch, getState } = useAppStore();
  const colors = useColors();
  const locked = useAppSelector(selectAppLocked);
  const lockIntervalMs = useAppSelector(selectAutoAppLockIntervalMs);
  const hasWorkList = AccessRightUtil.hasAccess(useAppSelector(selectUserPermissions), DISPLAY_WORKLIST);

  const [bannerHeight, setBannerHeight] = useState(0);

  useAnalyticsSetup();
  useConnectivity();
  useStartUp();
  useInactivity(lockIntervalMs, () => dispatch(setAppLock(true)));

  // On Android, React Navigation does this itself.
  useEffect(
    () => (isAndroid() ? undefined : onBackButton(() => navigationRef.canGoBack() && navigationRef.goBack())),
    [],
  );

  const { handleCardInserted } = useEidReader();
  useEffect(() => {
    const listener = BluetoothEmitter.addListener('card-inserted', handleCardInserted);
    return () => listener.remove();
  }, [handleCardInserted]);

  const theme = useMemo(
    () => ({
      ...DefaultTheme,
      colors: { ...DefaultTheme.colors, background: colors.background, text: colors.text },
    }),
    [colors],
  );

  const handleStateChange = () => {
    const route = NavigationService.getCurrentRouteName();
    if (route) {
      MatomoTracker.trackView(route);
    }
    // Read here, so that a new token doesn't render the screens again.
    const renewalDate = selectTokenRenewalDate(getState());
    if (renewalDate && Date.parse(renewalDate) <= Date.now()) {
      dispatch(authRefresh());
    }
  };

  return (
    <TouchWatch>
      <SavingLayer>
        <NavigationContainer
          ref={attachNavigation}
          theme={theme}
          // A browser's tab bears the name of the app.
          documentTitle={{ enabled: false }}
          onStateChange={handleStateChange}
        >
          <ErrorBoundary>
            <VersionUpdateContainer />
          </ErrorBoundary>
          <ErrorBoundary subject={String(locked)}>
            <EidModalContainer />
          </ErrorBoundary>
          <ErrorBoundary
            title={i18n.t(hasWorkList ? 'goBackToWorklist' : 'goBackToPatientSearch')}
            icon={IconType.HOME}
            onLeave={() => {
              hideFlashMessage();
              NavigationService.navigateAndReset(locked ? Screens.LOCKED : Screens.BOTTOM_TAB_NAVIGATOR);
            }}
          >
            <NavRoot bannerHeight={bannerHeight} />
          </ErrorBoundary>
          <ErrorBoundary>
            <BannerContainer onHeight={setBannerHeight} />
          </ErrorBoundary>
        </NavigationContainer>
        {/* The key removes the last message when the app locks: a hidden one stays in the page. */}
        <FlashMessageHost key={String(locked)} bannerHeight={bannerHeight} />
      </SavingLayer>
    </TouchWatch>
  );
}
