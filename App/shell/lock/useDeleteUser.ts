import { useTranslation } from 'react-i18next';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { logout } from '#/core/auth/authAsyncThunks';
import { useAppDispatch } from '#/core/store/hooks';
import { showDestructiveAlert } from '#/foundation/feedback/alerts';

/** Signs the nurse out after a confirmation. Of her data, only her unsent work stays on the device. */
export const useDeleteUser = () => {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  return () =>
    showDestructiveAlert({
      title: t('settingsScreen.deleteUser'),
      message: t('settingsScreen.deleteUserKeepsWork'),
      confirmButtonMessage: t('settingsScreen.deleteUserConfirmButton'),
      onConfirm() {
        MatomoTracker.trackEvent(AnalyticsCategories.AUTHENTICATION, AnalyticsActions.DELETE_USER);
        void dispatch(logout());
      },
      showsOnLockScreen: true,
    });
};
