/*
 * Draws a pressable box with a centred text that screen readers announce as a radio button. It
 * holds no state: the parent's selected value sets both the colours and aria-checked.
 */
import { StyleSheet, Text } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { Pressable } from '#/ui/components/Pressable';
import { useStyles } from '#/ui/styles/useStyles';

const { SPACING } = LayoutConstants;

interface Props {
  title: string;
  onPress: () => void;
  selected: boolean;
  testID?: string;
}

/** A radio button with a text. */
export const TextSelectButton = ({ title, onPress, selected, testID }: Props) => {
  // These colours come last in the style list, so they override those of the container.
  const { primary, selectedBackground } = useColors();
  const { inputField, text } = useStyles();
  return (
    <Pressable
      role="radio"
      aria-checked={selected}
      testID={testID}
      onPress={onPress}
      style={[
        inputField.container,
        styles.box,
        selected && { backgroundColor: selectedBackground, borderColor: primary },
      ]}
    >
      <Text style={[text.value, styles.title]}>{title}</Text>
    </Pressable>
  );
};

/**
 * The height is a minimum, so a text that wraps can make the box grow.
 */
const styles = StyleSheet.create({
  box: { minHeight: 48, justifyContent: 'center', padding: SPACING.S, marginBottom: SPACING.S },
  title: { textAlign: 'center' },
});
