/*
 * Draws the rows for what was added to a visit. A note or value is one large button that ends in
 * an arrow, whereas a file's row has two separate targets, so that pressing delete doesn't also
 * open the file. Both kinds share their styles and keep no state: what a press does is decided by
 * the callbacks they get.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Pressable } from '#/ui/components/Pressable';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';

const { ICON_SIZE, SPACING, TOUCH_AREA, TOUCH_SIZE } = LayoutConstants;
/**
 * Longer descriptions and values are cut off at this line. The type above them has no limit.
 */
const MAX_LINES = 3;

interface Props {
  type: string;
  description: string;
  /**
   * Only `undefined` leaves out the column on the right. An empty string would still draw an empty
   * text.
   */
  value?: string;
  onPress: () => void;
  testID: string;
}

/** A note or a value that was added to the visit. */
export const VisitLinkedItemRow = ({ type, description, value, onPress, testID }: Props) => {
  const { container, text } = useStyles();
  return (
    <Pressable role="button" testID={testID} onPress={onPress} style={[container.bottomBorder, styles.row]}>
      <View style={styles.texts}>
        <Text style={[text.value, text.label]}>{type}</Text>
        <Text numberOfLines={MAX_LINES} style={text.value}>
          {description}
        </Text>
      </View>
      {value !== undefined && (
        <Text numberOfLines={MAX_LINES} style={[text.value, text.bold, styles.value]}>
          {value}
        </Text>
      )}
      {mapToIcon(IconType.CHEVRON_RIGHT, ICON_SIZE.XXS)}
    </Pressable>
  );
};

/**
 * A file has no value to show. Its row ends in the delete button, or in nothing.
 */
interface FileProps extends Omit<Props, 'value'> {
  /** Absent without the right to delete documents. */
  onDelete?: () => void;
}

/** A photo or another file of the visit. */
export const VisitLinkedFileRow = ({ type, description, onPress, onDelete, testID }: FileProps) => {
  const { t } = useTranslation();
  const { container, text } = useStyles();
  return (
    <View style={[container.bottomBorder, styles.row]}>
      <Pressable role="button" testID={testID} onPress={onPress} style={styles.texts}>
        <Text style={[text.value, text.label]}>{type}</Text>
        <Text numberOfLines={MAX_LINES} style={[text.value, text.url]}>
          {description}
        </Text>
      </Pressable>
      {onDelete && (
        <PressableIcon
          testID={`${testID}_delete`}
          accessibilityLabel={`${t(`iconName.${IconType.DELETE}`)}: ${description}`}
          icon={IconType.DELETE}
          size={ICON_SIZE.SMALL}
          onPress={onDelete}
          style={styles.delete}
        />
      )}
    </View>
  );
};

/**
 * The texts take the width that is left, and a value gets at most half of the row. The delete
 * button's negative margins let its touch area reach into the row's padding, so it doesn't make
 * the row higher. With an icon of 24 in a touch area of 44, for example, the right margin would be
 * (24 - 44) / 2 = -10, which is the empty space beside the icon.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.S,
    minHeight: 60,
    paddingVertical: SPACING.S,
    paddingHorizontal: SPACING.M,
  },
  texts: { flex: 1 },
  value: { maxWidth: '50%', textAlign: 'right' },
  delete: {
    ...TOUCH_AREA,
    // Aligns the icon, not its touch area, with the arrows of other rows.
    marginRight: (ICON_SIZE.SMALL - TOUCH_SIZE) / 2,
    marginVertical: -SPACING.S,
  },
});
