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
const KEY_HEIGHT = 68;

interface Props {
  onDigit: (digit: string) => void;
  onDelete: () => void;
}

/** Keys that cold fingers find: each as wide as a third of the screen. */
export const PinPad = ({ onDigit, onDelete }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const text = [styles.digit, { color: colors.text }];
  const key = [styles.key, { backgroundColor: colors.secondaryBackground }];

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
        <View style={styles.key} />
        {renderDigit('0')}
        <Pressable role="button" aria-label={t('iconName.delete')} onPress={onDelete} style={styles.key}>
          {mapToIcon(IconType.ARROW_LEFT, ICON_SIZE.REGULAR, colors.text)}
        </Pressable>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  pad: { width: '100%', maxWidth: 420, gap: SPACING.S },
  row: { flexDirection: 'row', gap: SPACING.S },
  key: {
    flex: 1,
    height: KEY_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: LayoutConstants.BORDER_RADIUS.L,
  },
  digit: { ...Typography.fontStyleHeader1 },
});
