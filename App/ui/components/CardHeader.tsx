import { StyleSheet, Text, View, type TextProps } from 'react-native';

import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';

interface Props extends TextProps {
  icon?: IconType;
  iconColor?: string;
}

export const CardHeader = ({ icon, iconColor, style, ...props }: Props) => (
  <View style={styles.row}>
    {icon && mapToIcon(icon, LayoutConstants.ICON_SIZE.XS, iconColor)}
    <Text role="heading" {...props} style={[styles.title, { color: useColors().text }, style]} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: LayoutConstants.SPACING.S },
  title: { ...Typography.fontStyleHeader4, fontWeight: '600', flex: 1 },
});
