import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';

import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { BusyIndicator } from '#/ui/components/BusyIndicator';
import { Pressable } from '#/ui/components/Pressable';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  icon: IconType;
  label: string;
  /** A large photo takes a while to come in: until then the item shows that it is at work. */
  onPress: () => Promise<void> | void;
  disabled?: boolean;
  testID: string;
}

/** One way to add a file, in a sheet. */
export const PickerItem = ({ icon, label, onPress, disabled, testID }: Props) => {
  const { text } = useStyles();
  const [isBusy, setIsBusy] = useState(false);
  const handlePress = async () => {
    setIsBusy(true);
    try {
      await onPress();
    } finally {
      setIsBusy(false);
    }
  };
  return (
    <Pressable
      role="button"
      testID={testID}
      disabled={disabled || isBusy}
      onPress={() => void handlePress()}
      style={styles.row}
    >
      {isBusy ? <BusyIndicator size={ICON_SIZE.SMALL} /> : mapToIcon(icon, ICON_SIZE.SMALL)}
      <Text style={text.value}>{label}</Text>
    </Pressable>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.M,
    minHeight: 60,
    paddingHorizontal: SPACING.M,
  },
});
