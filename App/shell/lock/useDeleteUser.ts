import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { logout } from '#/core/auth/authAsyncThunks';
import { useAppDispatch } from '#/core/store/hooks';
import { showDestructiveAlert } from '#/foundation/feedback/alerts';

/**
 * Signs the nurse out and removes her data from the device, after a confirmation. Her unsent work is deleted too, unless
 * `keepsWork` is set: then it waits for her next sign-in.
 */
export const useDeleteUser = ({ keepsWork = false } = {}) => {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const [isLeaving, setIsLeaving] = useState(false);

  const deleteUser = async () => {
    MatomoTracker.trackEvent(AnalyticsCategories.AUTHENTICATION, AnalyticsActions.DELETE_USER);
    setIsLeaving(true);
    await dispatch(logout({ keepsWork }));
    setIsLeaving(false);
  };

  const askToDeleteUser = () =>
    showDestructiveAlert({
      title: t('settingsScreen.deleteUser'),
      message: t(keepsWork ? 'settingsScreen.deleteUserKeepsWork' : 'settingsScreen.deleteUserWarningMessage'),
      confirmButtonMessage: t('settingsScreen.deleteUserConfirmButton'),
      onConfirm: () => void deleteUser(),
      showsOnLockScreen: true,
    });

  return { isLeaving, askToDeleteUser };
};
