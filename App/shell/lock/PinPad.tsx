/*
 * Draws a numeric keypad and hands every press to its caller through a callback; the entered
 * digits are not kept here. On each render one key height is worked out from the room the caller
 * offers. The digit keys, the delete key and the empty corner all take that height, so the grid
 * stays even.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { Pressable } from '#/ui/components/Pressable';
import { mapToIcon } from '#/ui/icons/mapToIcon';

const { ICON_SIZE, SPACING } = LayoutConstants;
const DIGIT_ROWS = [
  ['1', '2', '3'],
  ['4', '5', '6'],
  ['7', '8', '9'],
];
const MAX_KEY_HEIGHT = 68;
const MIN_KEY_HEIGHT = 48;
/**
 * The pad fills its parent up to this width, after which the keys stop growing.
 */
export const MAX_PAD_WIDTH = 360;

interface Props {
  /** The height for a row and the gap below it; without it, the keys have their minimum height. */
  heightPerRow?: number;
  onDigit: (digit: string) => void;
  onDelete: () => void;
}

/** Large keys, for cold fingers. */
export const PinPad = ({ heightPerRow = 0, onDigit, onDelete }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  // The gap comes off first, because `heightPerRow` includes it; the result then stays between 48
  // and 68. The default of 0 goes negative here and ends at 48.
  const height = Math.min(MAX_KEY_HEIGHT, Math.max(MIN_KEY_HEIGHT, heightPerRow - SPACING.S));
  const text = [styles.digit, { color: colors.text }];
  // Shared by the empty corner and the delete key, which show no background of their own.
  const space = [styles.key, { height }];
  const key = [space, { backgroundColor: colors.secondaryBackground }];

  const renderDigit = (digit: string) => (
    <Pressable
      key={digit}
      role="button"
      aria-label={digit}
      aria-keyshortcuts={digit}
      // Typed with two thumbs, the next digit often comes before the first thumb has gone.
      cancelable={false}
      onPress={() => onDigit(digit)}
      style={key}
    >
      <Text style={text}>{digit}</Text>
    </Pressable>
  );

  // The empty view before the 0 takes a full column: without it, the 0 would move out from under
  // the 8.
  return (
    <View style={styles.pad}>
      {DIGIT_ROWS.map(row => (
        <View key={row[0]} style={styles.row}>
          {row.map(renderDigit)}
        </View>
      ))}
      <View style={styles.row}>
        <View style={space} />
        {renderDigit('0')}
        <Pressable
          role="button"
          aria-label={t('iconName.delete')}
          aria-keyshortcuts="Backspace"
          cancelable={false}
          onPress={onDelete}
          style={space}
        >
          {mapToIcon(IconType.ARROW_LEFT, ICON_SIZE.REGULAR, colors.text)}
        </Pressable>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  pad: { width: '100%', maxWidth: MAX_PAD_WIDTH, gap: SPACING.S },
  row: { flexDirection: 'row', gap: SPACING.S },
  key: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: LayoutConstants.BORDER_RADIUS.L,
  },
  digit: { ...Typography.fontStyleHeader2, fontWeight: '600' },
});
