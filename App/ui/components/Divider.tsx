import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { useColors } from '#/foundation/theme/useColors';

interface Props {
  style?: StyleProp<ViewStyle>;
}

export const Divider = ({ style }: Props) => (
  <View style={[styles.line, { backgroundColor: useColors().separator }, style]} />
);

const styles = StyleSheet.create({ line: { width: '100%', height: 1 } });
