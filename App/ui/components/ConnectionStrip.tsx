import { StyleSheet, Text, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';

interface Props {
  type: 'danger' | 'warning';
  text: string;
  testID: string;
}

export const ConnectionStrip = ({ type, text, testID }: Props) => {
  const colors = useColors().notification[type];
  return (
    <View role="status" testID={testID} style={[styles.strip, { backgroundColor: colors.background }]}>
      <Text testID={`${testID}_label`} style={[styles.text, { color: colors.text }]}>
        {text}
      </Text>
    </View>
  );
};

const styles = StyleSheet.create({
  strip: { width: '100%', padding: LayoutConstants.SPACING.XXS },
  text: { ...Typography.fontStyleBase, textAlign: 'center' },
});
