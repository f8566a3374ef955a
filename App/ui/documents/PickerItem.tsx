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
  /** A spinner is shown until the promise settles, because a large photo takes a while. */
  onPress: () => Promise<void> | void;
  disabled?: boolean;
  testID: string;
}

/** An option of a sheet that adds files. */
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
