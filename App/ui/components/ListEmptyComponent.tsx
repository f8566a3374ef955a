import { ScrollView, StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { BusyIndicator } from './BusyIndicator';
import { Button, type ButtonProps } from './Button';
import { RefreshControl } from './RefreshControl';
import { useKeyboardHeight } from './useKeyboardHeight';

const { ICON_SIZE, SPACING } = LayoutConstants;
const CIRCLE = 3 * ICON_SIZE.REGULAR;

interface Props {
  label?: string;
  /** Shown above the label. */
  icon?: IconType;
  iconColor?: string;
  /** Shown below the label. */
  button?: Pick<ButtonProps, 'title' | 'onPress' | 'unavailableOffline' | 'testID'>;
  loading?: boolean;
  refreshing?: boolean;
  onRefresh?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/** Replaces an empty list. It scrolls, so that it can be pulled to refresh. */
export const ListEmptyComponent = ({
  label = '',
  icon,
  iconColor,
  button,
  loading = false,
  refreshing = false,
  onRefresh,
  containerStyle,
  textStyle,
  testID = '',
}: Props) => {
  const colors = useColors();
  const { container } = useStyles();
  const keyboardHeight = useKeyboardHeight();
  const message = loading ? (
    <BusyIndicator testID={`${TestIds.listEmptyComponent.LOADING}${testID}`} size="large" />
  ) : (
    <>
      {/* A small phone has no room for more than the text above its keyboard. */}
      {icon && keyboardHeight === 0 && (
        <View style={[styles.circle, { backgroundColor: colors.cardBackground }]}>
          {mapToIcon(icon, ICON_SIZE.REGULAR, iconColor)}
        </View>
      )}
      <Text
        testID={`${TestIds.listEmptyComponent.LABEL}${testID}`}
        style={[styles.label, { color: colors.text }, textStyle]}
      >
        {label}
      </Text>
      {button && <Button {...button} containerStyle={styles.button} />}
    </>
  );
  return (
    <ScrollView
      testID={testID}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[
        container.column,
        styles.content,
        { paddingBottom: SPACING.L + keyboardHeight },
        containerStyle,
      ]}
      refreshControl={onRefresh && <RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
    >
      {!refreshing && message}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: SPACING.L, padding: SPACING.L },
  circle: {
    width: CIRCLE,
    height: CIRCLE,
    borderRadius: CIRCLE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { ...Typography.fontStyleHeader4, textAlign: 'center', maxWidth: 480 },
  button: { marginVertical: SPACING.NONE },
});
