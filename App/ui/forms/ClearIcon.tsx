/*
 * Shows a small close icon on a tinted chip, with a translated name for screen readers. It clears
 * nothing itself: the field that shows it decides when it is visible and what `onPress` does.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { PressableIcon } from '#/ui/components/PressableIcon';

export const ClearIcon = ({ onPress }: { onPress: () => void }) => {
  const { t } = useTranslation();
  const colors = useColors();
  // The icon's size of 20 and the chip's radius of 10 belong together: the radius is half the
  // size.
  return (
    <PressableIcon
      icon={IconType.CLOSE}
      accessibilityLabel={t('clear')}
      size={20}
      color={colors.text}
      onPress={onPress}
      style={[styles.chip, { backgroundColor: colors.secondaryBackground }]}
    />
  );
};

const styles = StyleSheet.create({
  // The margin keeps the touch area clear of the text beside it.
  chip: { borderRadius: 10, marginVertical: LayoutConstants.SPACING.S, marginHorizontal: 12 },
});
