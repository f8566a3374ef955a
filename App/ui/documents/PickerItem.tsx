import { StyleSheet, Text } from 'react-native';

import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Pressable } from '#/ui/components/Pressable';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  icon: IconType;
  label: string;
  onPress: () => void;
  disabled?: boolean;
  testID: string;
}

/** One way to add a file, in a sheet. */
export const PickerItem = ({ icon, label, onPress, disabled, testID }: Props) => (
  <Pressable role="button" testID={testID} disabled={disabled} onPress={onPress} style={styles.row}>
    {mapToIcon(icon, LayoutConstants.ICON_SIZE.SMALL)}
    <Text style={useStyles().text.value}>{label}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: LayoutConstants.SPACING.M,
    minHeight: 60,
    paddingHorizontal: LayoutConstants.SPACING.M,
  },
});
