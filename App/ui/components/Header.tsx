import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';

import { AnalyticsActions } from '../../core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '../../core/analytics/AnalyticsCategories';
import { MatomoTracker } from '../../core/analytics/MatomoTracker';
import { IconType } from '../../foundation/theme/IconType';
import { LayoutConstants } from '../../foundation/theme/LayoutConstants';
import { Typography } from '../../foundation/theme/Typography';
import { useColors } from '../../foundation/theme/useColors';
import { TestIds } from '../testIds/TestIds';
import { OfflineComponent } from './OfflineComponent';
import { OfflineQueueComponent } from './OfflineQueueComponent';
import { PressableIcon } from './PressableIcon';

const { HEADER_HEIGHT, ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  /** Already translated. */
  title: string;
  /** Shows a cross instead of the back arrow. */
  isModal?: boolean;
}

/** The header of screens that aren't about one patient. */
export const Header = ({ title, isModal = false }: Props) => {
  const colors = useColors();
  const navigation = useNavigation();

  const goBack = () => {
    MatomoTracker.trackEvent(AnalyticsCategories.HEADER, AnalyticsActions.GO_BACK);
    navigation.goBack();
  };

  return (
    <>
      <View testID={TestIds.header.CONTAINER} style={[styles.bar, { backgroundColor: colors.headerBackground }]}>
        <View style={styles.side}>
          {navigation.canGoBack() && (
            <PressableIcon
              testID={TestIds.header.BACK_ICON}
              icon={isModal ? IconType.CLOSE : IconType.ARROW_LEFT}
              size={ICON_SIZE.SMALL}
              color={colors.headerText}
              onPress={goBack}
            />
          )}
        </View>
        <View testID={TestIds.header.TITLE} style={styles.title}>
          <Text role="heading" numberOfLines={1} style={[styles.text, { color: colors.headerText }]}>
            {title}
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
  title: { flex: 1, alignItems: 'center', paddingHorizontal: SPACING.S, pointerEvents: 'none' },
  text: { ...Typography.fontStyleHeader3 },
});
