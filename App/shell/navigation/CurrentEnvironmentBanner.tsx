/*
 * Prints the name of the environment in small text in the top left corner, above the other
 * content, and renders nothing in production.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Config } from '#/core/config/Config';
import { EnvironmentType } from '#/foundation/codes/EnvironmentType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { useSafeArea } from '#/ui/components/useSafeArea';

/** Marks builds that don't talk to production. */
export const CurrentEnvironmentBanner = () => {
  // Absolute positioning ignores the padding of the parent, so the top inset is applied by hand to
  // stay below the status bar.
  const { top } = useSafeArea();
  const { secondaryText } = useColors();
  return Config.ENVIRONMENT === EnvironmentType.PRD ? null : (
    <View aria-hidden style={[styles.banner, { top }]}>
      <Text style={[Typography.fontStyleExtraSmall, { color: secondaryText }]}>{Config.ENVIRONMENT}</Text>
    </View>
  );
};

/**
 * `pointerEvents` lets touches through to whatever lies beneath the text.
 */
const styles = StyleSheet.create({
  banner: { position: 'absolute', left: LayoutConstants.SPACING.XS, pointerEvents: 'none' },
});
