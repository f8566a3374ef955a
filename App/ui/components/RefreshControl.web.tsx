import { memo, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { BusyIndicator } from './BusyIndicator';
import { Pressable } from './Pressable';
import type { RefreshControlProps } from './RefreshControl.types';

interface Props extends RefreshControlProps {
  /** Added by the scroll view, which renders itself inside its refresh control. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

// Memoized, because a list keeps re-rendering its refresh control while it is scrolled.
const RefreshButton = memo(function RefreshButton({ refreshing, onRefresh, testID }: RefreshControlProps) {
  const { t } = useTranslation();
  const colors = useColors();
  return (
    <Pressable
      testID={testID}
      role="button"
      aria-busy={refreshing}
      aria-label={t('refresh')}
      disabled={refreshing}
      onPress={onRefresh}
      style={[styles.button, { backgroundColor: colors.background, borderTopColor: colors.sectionHeaderBackground }]}
    >
      {refreshing ? (
        <BusyIndicator size="small" />
      ) : (
        <Text style={[styles.text, { color: colors.text }]}>{t('refresh')}</Text>
      )}
    </Pressable>
  );
});

/** Browsers have no pull to refresh, so this shows a button. It is below the list, where it doesn't move the rows. */
export const RefreshControl = ({ style, children, ...props }: Props) => (
  <View style={[styles.frame, style]}>
    {children}
    <RefreshButton {...props} />
  </View>
);

const styles = StyleSheet.create({
  frame: { flex: 1 },
  button: {
    height: LayoutConstants.TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: LayoutConstants.SPACING.M,
    borderTopWidth: 1,
  },
  text: { ...Typography.fontStyleSmall },
});
