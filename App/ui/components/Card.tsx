import { StyleSheet, View, type StyleProp, type ViewProps, type ViewStyle } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { Pressable } from './Pressable';

interface Props extends Omit<ViewProps, 'style'> {
  style?: StyleProp<ViewStyle>;
  disabled?: boolean;
  /** Makes the whole card one button. */
  onPress?: () => void;
}

export const Card = ({ style, disabled = false, onPress, ...props }: Props) => {
  const cardStyle = [styles.card, { backgroundColor: useColors().cardBackground }];
  return onPress ? (
    <Pressable role="button" {...props} disabled={disabled} onPress={onPress} style={[cardStyle, style]} />
  ) : (
    <View {...props} style={[cardStyle, { opacity: disabled ? 0.3 : 1 }, style]} />
  );
};

const styles = StyleSheet.create({
  card: { borderRadius: LayoutConstants.BORDER_RADIUS.L, padding: LayoutConstants.SPACING.M },
});
