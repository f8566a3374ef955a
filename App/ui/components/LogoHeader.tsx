import { useNavigation } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { AnalyticsActions } from '../../core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '../../core/analytics/AnalyticsCategories';
import { MatomoTracker } from '../../core/analytics/MatomoTracker';
import { IconType } from '../../foundation/theme/IconType';
import { LayoutConstants } from '../../foundation/theme/LayoutConstants';
import { Typography } from '../../foundation/theme/Typography';
import { useColors } from '../../foundation/theme/useColors';
import { Mark } from '../icons/Mark';
import { TestIds } from '../testIds/TestIds';
import { OfflineComponent } from './OfflineComponent';
import { OfflineQueueComponent } from './OfflineQueueComponent';
import { PressableIcon } from './PressableIcon';

const { HEADER_HEIGHT, ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  canGoBack?: boolean;
  /** Runs instead of going back one screen. */
  onBack?: () => void;
}

/** The brand header of the main screens, with what there is to tell about the connection under it. */
export const LogoHeader = ({ canGoBack = false, onBack }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const navigation = useNavigation();
  const color = { color: colors.headerText };

  const goBack = () => {
    MatomoTracker.trackEvent(AnalyticsCategories.HEADER, AnalyticsActions.GO_BACK);
    if (onBack) onBack();
    else navigation.goBack();
  };

  return (
    <>
      <View testID={TestIds.logoHeader.CONTAINER} style={[styles.bar, { backgroundColor: colors.headerBackground }]}>
        <View style={styles.side}>
          {canGoBack && (
            <PressableIcon
              testID={TestIds.logoHeader.BACK_ICON}
              icon={IconType.ARROW_LEFT}
              size={ICON_SIZE.SMALL}
              color={colors.headerText}
              onPress={goBack}
            />
          )}
        </View>
        <View style={styles.brand}>
          <Mark />
          <Text testID={TestIds.logoHeader.TITLE} numberOfLines={1} style={[styles.title, color]}>
            <Text style={styles.brandWord}>{t('mireval')}</Text> {t('visitra')}
          </Text>
        </View>
        <View style={styles.side} />
      </View>
      <OfflineComponent />
      <OfflineQueueComponent />
    </>
  );
};

const styles = StyleSheet.create({
  bar: { height: HEADER_HEIGHT, flexDirection: 'row', alignItems: 'center', paddingHorizontal: SPACING.M },
  side: { width: ICON_SIZE.SMALL },
  // Lets the touch area of the arrow beside it through.
  brand: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACING.S,
    pointerEvents: 'none',
  },
  title: { ...Typography.fontStyleHeader3 },
  brandWord: { fontWeight: 'bold' },
});
