/*
 * Draws a row in three parts: date and author avatar on the left, status with optional title and
 * note in the middle, and an optional icon on the right. Blank texts are left out entirely, so
 * they leave no gap. The whole row is one pressable area when a press handler is given, and a
 * plain view otherwise.
 */
import { StyleSheet, Text, View } from 'react-native';

import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { Avatar } from '#/ui/components/Avatar';
import { ButtonOrView } from '#/ui/components/ButtonOrView';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

const { ICON_SIZE, SPACING } = LayoutConstants;

export interface ConditionItemProps {
  /** "yyyy-MM-dd" */
  date?: string;
  /** The author's initials. */
  trigram?: string;
  /**
   * Falls back to the theme's condition colour when null or undefined.
   */
  trigramColor?: string;
  trigramTextColor?: string;
  /**
   * Shown as it stands, so the caller translates it first.
   */
  status: string;
  /**
   * Left out when blank, as is the note.
   */
  title?: string;
  note?: string;
  /** Without it the row can't be pressed. */
  onPress?: () => void;
  /**
   * Drawn whether or not the row can be pressed, so pass it together with onPress if it is to hint
   * at editing.
   */
  icon?: IconType;
  testID?: string;
}

/** The row of a problem, a goal or a result, with its date and author. */
export const ConditionItem = ({
  date,
  trigram,
  trigramColor,
  trigramTextColor,
  status,
  title,
  note,
  onPress,
  icon,
  testID,
}: ConditionItemProps) => {
  const colors = useColors();
  const { avatar, container, item, text } = useStyles();
  const ids = TestIds.conditionItem;
  return (
    <ButtonOrView testID={testID} onPress={onPress} style={[styles.row, container.bottomBorder]}>
      <View style={styles.origin}>
        {isNotBlank(date) && (
          <Text testID={ids.DATE} style={[styles.date, text.regular]}>
            {DateFormatter.formatToStandardDate(date)}
          </Text>
        )}
        <Avatar
          type="trigram"
          testID={ids.TRIGRAM}
          avatar={trigram}
          backgroundColor={trigramColor ?? colors.condition}
          containerStyle={avatar.small}
          textStyle={[styles.trigram, { color: trigramTextColor }]}
        />
      </View>
      <View style={styles.text}>
        <Text testID={ids.STATUS} style={text.value}>
          {status}
        </Text>
        {isNotBlank(title) && (
          <Text testID={ids.TITLE} style={[item.mainText, styles.title]}>
            {title}
          </Text>
        )}
        {isNotBlank(note) && (
          <Text testID={ids.NOTE} style={[Typography.fontStyleBase, text.label]}>
            {note}
          </Text>
        )}
      </View>
      {icon && mapToIcon(icon, ICON_SIZE.SMALL, colors.secondaryText)}
    </ButtonOrView>
  );
};

/**
 * The text column takes the remaining width, which keeps the icon at the right edge. The minimum
 * width of the left column holds its place when the date is missing, so the texts of neighbouring
 * rows start at the same position as long as that column's content fits into 80.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.M,
    minHeight: 60,
    paddingVertical: SPACING.S,
    paddingHorizontal: SPACING.M,
  },
  // Stays at the top beside a long text.
  origin: { alignSelf: 'flex-start', alignItems: 'center', gap: SPACING.XS, minWidth: 80 },
  date: { ...Typography.fontStyleSmall, fontVariant: ['tabular-nums'] },
  trigram: { ...Typography.fontStyleSmall, fontWeight: 'bold' },
  text: { flex: 1, gap: SPACING.XXS },
  title: { fontWeight: '600' },
});
