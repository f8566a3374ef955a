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
const HIGHEST_KEY = 68;
const LOWEST_KEY = 48;
export const WIDEST_PAD = 360;

interface Props {
  /** The room for a row and the space under it; without it the keys are as low as a finger still hits. */
  heightPerRow?: number;
  onDigit: (digit: string) => void;
  onDelete: () => void;
}

/** Keys that cold fingers find: each as wide as a third of a phone. */
export const PinPad = ({ heightPerRow = 0, onDigit, onDelete }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const height = Math.min(HIGHEST_KEY, Math.max(LOWEST_KEY, heightPerRow - SPACING.S));
  const text = [styles.digit, { color: colors.text }];
  const space = [styles.key, { height }];
  const key = [space, { backgroundColor: colors.secondaryBackground }];

  const renderDigit = (digit: string) => (
    <Pressable key={digit} role="button" aria-label={digit} onPress={() => onDigit(digit)} style={key}>
      <Text style={text}>{digit}</Text>
    </Pressable>
  );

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
        <Pressable role="button" aria-label={t('iconName.delete')} onPress={onDelete} style={space}>
          {mapToIcon(IconType.ARROW_LEFT, ICON_SIZE.REGULAR, colors.text)}
        </Pressable>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  pad: { width: '100%', maxWidth: WIDEST_PAD, gap: SPACING.S },
  row: { flexDirection: 'row', gap: SPACING.S },
  key: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: LayoutConstants.BORDER_RADIUS.L,
  },
  digit: { ...Typography.fontStyleHeader2, fontWeight: '600' },
});
