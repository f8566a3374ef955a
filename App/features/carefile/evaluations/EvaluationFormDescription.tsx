/*
 * Draws one answer as a row with the score before the text. It keeps no state: `selected` decides
 * the color, and a press hands the score back to the caller.
 */
import { StyleSheet, Text, View } from 'react-native';

import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { AnswerRow } from '#/features/carefile/AnswerRow';

interface Props {
  value: number;
  description: string;
  /**
   * Receives the score, not the option's position; the accordion ignores the argument and uses its
   * own index.
   */
  onPress: (value: number) => void;
  selected?: boolean;
}

/** An answer to choose, with its score. */
export const EvaluationFormDescription = ({ value, description, onPress, selected = false }: Props) => {
  const colors = useColors();
  const { container } = useStyles();
  // Shared by both texts, so the score and the description change color together.
  const color = selected ? colors.selectedText : colors.text;
  return (
    <View style={container.bottomBorder}>
      <AnswerRow testID={TestIds.evaluation.DESCRIPTION} selected={selected} onPress={() => onPress(value)}>
        <Text testID={TestIds.evaluation.DESCRIPTION_VALUE} style={[styles.value, { color }]}>
          {value}
        </Text>
        <Text testID={TestIds.evaluation.DESCRIPTION_LABEL} style={[styles.description, { color }]}>
          {description}
        </Text>
      </AnswerRow>
    </View>
  );
};

/**
 * Tabular figures are equally wide, so descriptions after scores with the same number of digits
 * line up. `flex: 1` makes a long description wrap within the row.
 */
const styles = StyleSheet.create({
  value: { ...Typography.fontStyleBase, fontWeight: 'bold', fontVariant: ['tabular-nums'] },
  description: { ...Typography.fontStyleSmall, flex: 1 },
});
