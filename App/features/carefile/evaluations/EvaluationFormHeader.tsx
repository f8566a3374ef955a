/*
 * Draws a question's label with its score at the end of the row, or a dash until there is one. The
 * presence of a score also sets the color of the left border, so answered questions can be told
 * apart while their section is closed. Presses are handled by the accordion, which wraps the
 * headers of a section in one button.
 */
import { StyleSheet, Text, View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

const { ICON_SIZE, SPACING, TOUCH_SIZE } = LayoutConstants;

interface Props {
  label: string;
  /** The score; absent until the question is answered. */
  value?: number;
}

/** A question with its score beside it. */
export const EvaluationFormHeader = ({ label, value }: Props) => {
  const colors = useColors();
  const { container } = useStyles();
  // Compares with undefined because 0 is a real score: on a scale that starts at 0, a truthiness
  // test would show the first option as unanswered.
  const isAnswered = value !== undefined;
  // The border color follows the shared border styles in the array, because later entries override
  // earlier ones.
  return (
    <View
      testID={TestIds.evaluation.HEADER}
      style={[
        container.bottomBorder,
        container.leftBorder,
        { borderLeftColor: isAnswered ? colors.questionnaireActiveBorder : colors.questionnaireInactiveBorder },
        styles.row,
      ]}
    >
      <Text testID={TestIds.evaluation.HEADER_LABEL} style={[styles.label, { color: colors.text }]}>
        {label}
      </Text>
      {isAnswered ? (
        <Text testID={TestIds.evaluation.HEADER_VALUE} style={[styles.value, { color: colors.primary }]}>
          {value}
        </Text>
      ) : (
        mapToIcon(IconType.DASH, ICON_SIZE.XXS, colors.secondaryText)
      )}
    </View>
  );
};

/**
 * The label takes the free width and so pushes the score or dash to the end. `minHeight` keeps a
 * header with a short label tall enough to touch, while a longer label can still make it grow.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.S,
    paddingVertical: SPACING.S,
    paddingLeft: SPACING.M,
    paddingRight: SPACING.M + SPACING.S,
  },
  label: { ...Typography.fontStyleBase, fontWeight: 'bold', flex: 1 },
  value: { ...Typography.fontStyleBase, fontWeight: 'bold', fontVariant: ['tabular-nums'] },
});
