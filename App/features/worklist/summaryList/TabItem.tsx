import { StyleSheet, Text } from 'react-native';
import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { Pressable } from '#/ui/components/Pressable';
import { useConnection } from '#/ui/components/useConnection';
import { mapToIcon } from '#/ui/icons/mapToIcon';

export interface ActionItem {
  label: string;
  icon: IconType;
  onPress: () => void;
  disabled?: boolean;
  unavailableOffline?: boolean;
}

interface Props extends ActionItem {
  testID?: string;
}

export const TabItem = ({ label, icon, onPress, disabled, unavailableOffline, testID }: Props) => {
  const { headerText } = useColors();
  const { doWhenOnline } = useConnection();
  return (
    <Pressable
      testID={testID}
      role="button"
      disabled={disabled}
      onPress={() => (unavailableOffline ? doWhenOnline(onPress) : onPress())}
      style={styles.item}
    >
      {mapToIcon(icon, LayoutConstants.ICON_SIZE.SMALL, headerText)}
      <Text numberOfLines={1} style={[styles.label, { color: headerText }]}>
        {label}
      </Text>
    </Pressable>
  );
};

const styles = StyleSheet.create({
  item: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 2 },
  label: { ...Typography.fontStyleSmall },
});
