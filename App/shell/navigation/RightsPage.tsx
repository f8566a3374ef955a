import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { selectInitializingOnline } from '#/core/app/appSelectors';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import type { RootState } from '#/core/store/RootState';
import { findUserInfo } from '#/core/user/userAsyncThunks';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { announced } from '#/ui/components/announced';
import { Button } from '#/ui/components/Button';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { Spinner } from '#/ui/components/Spinner';

const selectIsStarting = (state: RootState) => Boolean(state.app.initializing || selectInitializingOnline(state));

/** Shown until the nurse's rights are loaded. */
export const RightsPage = () => {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const colors = useColors();
  const isStarting = useAppSelector(selectIsStarting);
  const [isRetrying, setIsRetrying] = useState(false);

  const retry = async () => {
    setIsRetrying(true);
    await dispatch(findUserInfo());
    setIsRetrying(false);
  };

  return (
    <View style={[styles.page, { backgroundColor: colors.background }]}>
      <LogoHeader />
      {isStarting || isRetrying ? (
        <Spinner style={styles.content} />
      ) : (
        <View {...announced} style={styles.content}>
          <Text style={[styles.message, { color: colors.text }]}>{t('errorMessages.getUserError.message')}</Text>
          <Button title={t('refresh')} onPress={() => void retry()} />
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: LayoutConstants.SPACING.S,
    padding: LayoutConstants.SPACING.L,
  },
  message: { ...Typography.fontStyleHeader4, textAlign: 'center' },
});
