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
  /** Both come from the scrolling view, which this control stands around. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

// By itself: a list that is scrolled draws its frame again and again.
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

/** A browser has no pull to refresh: a button takes its place, below, where it moves no row away from its placeholder. */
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
