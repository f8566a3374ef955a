/*
 * Connects the menu to the store, the navigation and the analytics. Present values are selected on
 * each render and passed down as props; a choice in the menu comes back as a callback, which
 * dispatches an action or opens a screen. A changed setting thus travels through the store before
 * the menu shows it.
 */
import { useNavigation } from '@react-navigation/native';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { DISPLAY_WORKLIST } from '#/core/accessRights/accessRightLists';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { setAppLock } from '#/core/auth/authActions';
import { selectEidReader } from '#/core/config/configSelectors';
import { NavigationService } from '#/core/navigation/NavigationService';
import { Screens } from '#/core/navigation/Screens';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectTenantName } from '#/core/tenant/tenantInfoSelectors';
import {
  selectAutoAppLockInterval,
  selectPincodeActive,
  selectThemeMode,
  selectUserPermissions,
} from '#/core/user/userSelectors';
import { setAutomaticAppLockInterval, setThemeMode } from '#/core/user/userSlice';
import { selectFailedQueueEntries } from '#/data/outbox/syncSelectors';
import { selectMayUseEidStub } from '#/data/eid/eidStubSelectors';
import type { ThemeMode } from '#/foundation/theme/ThemeMode';
import { useBiometrics } from '#/shell/biometrics/useBiometrics';
import { useDeleteUser } from '#/shell/lock/useDeleteUser';
import { Menu } from './Menu';

export const MenuContainer = () => {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  // `isReady` doesn't decide whether the row is shown; it travels along to the permission screen
  // as `hasPermission`.
  const { biometry, isReady, shouldShowBiometrics } = useBiometrics();
  // The hook asks for confirmation before it signs out, so a press on the logout row changes
  // nothing yet. `isLeaving` turns true only after she confirms.
  const { isLeaving, askToDeleteUser } = useDeleteUser();
  // Changing a PIN needs an existing one: without it, the row stays visible but a press does
  // nothing.
  const hasPin = useAppSelector(selectPincodeActive);

  const handleThemeChosen = (mode: ThemeMode) => {
    MatomoTracker.trackEvent(AnalyticsCategories.CONFIG, AnalyticsActions.CHANGE_THEME, mode);
    dispatch(setThemeMode(mode));
  };

  // Locks on request, without waiting for the interval. The lock is set in the store and the lock
  // screen is opened explicitly, through the navigation service and not the `navigation` of this
  // screen.
  const handleLock = () => {
    dispatch(setAppLock(true));
    NavigationService.navigate(Screens.LOCKED, { startsAnew: true });
  };

  // Several selector hooks are called right inside the props. That works because they run on every
  // render and in the same order; none of them may move behind a condition or into a callback. For
  // the Eid stub, the hook always runs and only its result decides whether a callback is passed.
  return (
    <Menu
      showsReadings={AccessRightUtil.hasAccess(useAppSelector(selectUserPermissions), DISPLAY_WORKLIST)}
      biometry={shouldShowBiometrics ? biometry : undefined}
      lockInterval={useAppSelector(selectAutoAppLockInterval)}
      themeMode={useAppSelector(selectThemeMode)}
      refusalCount={useAppSelector(selectFailedQueueEntries).length}
      reader={useAppSelector(selectEidReader)}
      tenantName={useAppSelector(selectTenantName)}
      isLeaving={isLeaving}
      onChangePin={() => hasPin && navigation.navigate(Screens.ENTER_PIN, { isChangePinFlow: true })}
      onBiometrics={() =>
        biometry && navigation.navigate(Screens.BIOMETRIC_PERMISSION, { biometry, hasPermission: isReady })
      }
      onLockIntervalChosen={minutes => dispatch(setAutomaticAppLockInterval(minutes))}
      onThemeChosen={handleThemeChosen}
      onOfflineData={() => navigation.navigate(Screens.SYNC)}
      onCardReader={() => navigation.navigate(Screens.READER_SELECTION)}
      onHelp={() => navigation.navigate(Screens.HELP)}
      onLock={handleLock}
      onLogout={askToDeleteUser}
      onEidStub={useAppSelector(selectMayUseEidStub) ? () => navigation.navigate(Screens.EID_STUB) : undefined}
    />
  );
};
