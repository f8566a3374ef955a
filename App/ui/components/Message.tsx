import { StyleSheet, Text, View, type ViewProps } from 'react-native';

import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { announced } from './announced';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props extends ViewProps {
  text?: string;
  type?: 'success' | 'danger' | 'warning';
  icon?: IconType;
}

export const Message = ({ text, type = 'success', icon, style, ...props }: Props) => {
  const colors = useColors().notification[type];
  const { container } = useStyles();
  return (
    <View
      {...(type === 'danger' && announced)}
      {...props}
      style={[styles.box, { backgroundColor: colors.background }, style]}
    >
      <View style={[container.column, styles.content]}>
        {icon && <View style={styles.icon}>{mapToIcon(icon, ICON_SIZE.SMALL, colors.text)}</View>}
        <Text style={[styles.text, { color: colors.text }]}>{text}</Text>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  box: { width: '100%' },
  content: { flexDirection: 'row', alignItems: 'center', padding: SPACING.M },
  icon: { marginRight: SPACING.S },
  text: { ...Typography.fontStyleBase, fontWeight: 'bold', flex: 1 },
});
