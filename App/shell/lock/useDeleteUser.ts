import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { logout } from '#/core/auth/authAsyncThunks';
import { useAppDispatch } from '#/core/store/hooks';
import { showDestructiveAlert } from '#/foundation/feedback/alerts';
import { dropSaving, whileSaving } from '#/foundation/feedback/saving';

/** Signs the nurse out after a confirmation. Of her data, only her unsent work stays on the device. */
export const useDeleteUser = () => {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const [isLeaving, setIsLeaving] = useState(false);

  const deleteUser = async () => {
    MatomoTracker.trackEvent(AnalyticsCategories.AUTHENTICATION, AnalyticsActions.DELETE_USER);
    setIsLeaving(true);
    // Otherwise, a save that still waits behind the lock would keep this from starting.
    dropSaving();
    // On a bad line this takes a while, and what she entered meanwhile would be lost.
    await whileSaving(() => dispatch(logout()));
    setIsLeaving(false);
  };

  const askToDeleteUser = () =>
    showDestructiveAlert({
      title: t('settingsScreen.deleteUser'),
      message: t('settingsScreen.deleteUserKeepsWork'),
      confirmButtonMessage: t('settingsScreen.deleteUserConfirmButton'),
      onConfirm: () => void deleteUser(),
      showsOnLockScreen: true,
    });

  return { isLeaving, askToDeleteUser };
};
