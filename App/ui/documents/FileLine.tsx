import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { whileSaving } from '#/foundation/feedback/saving';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { ButtonOrView } from '#/ui/components/ButtonOrView';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  name: string;
  /** Must remove the file. */
  onPress: () => void;
  /** Called when the file's name is pressed. */
  onOpen?: () => void;
  style?: StyleProp<ViewStyle>;
  testId: string;
}

/** A row for a picked file, with a delete icon. */
export const FileLine = ({ name, onPress, onOpen, style, testId }: Props) => {
  const colors = useColors();
  return (
    <View testID={testId} style={[styles.row, style]}>
      <View style={[styles.badge, { backgroundColor: colors.primary }]}>
        {mapToIcon(IconType.FILE, ICON_SIZE.SMALL, colors.background)}
      </View>
      <ButtonOrView onPress={onOpen} style={styles.name}>
        <Text style={[useStyles().text.value, { color: colors.primary }]}>{name}</Text>
      </ButtonOrView>
      <PressableIcon
        testID={`${testId}_delete`}
        icon={IconType.DELETE}
        size={ICON_SIZE.SMALL}
        onPress={() => void whileSaving(async () => onPress())}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: SPACING.S, minHeight: 60 },
  badge: { padding: SPACING.XS, borderRadius: ICON_SIZE.SMALL },
  name: { flex: 1, minWidth: 0 },
});
