import { StyleSheet, Text, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { Pressable } from '#/ui/components/Pressable';
import { TestIds } from '#/ui/testIds/TestIds';
import { SwitchIndicator } from './SwitchIndicator';

interface Props {
  label: string;
  toggled: boolean;
  onToggle: (toggled: boolean) => void;
  testID: string;
}

const ids = TestIds.filterToggle;

/** A switch that filters the list below it. */
export const FilterToggle = ({ label, toggled, onToggle, testID }: Props) => (
  <Pressable
    role="switch"
    aria-checked={toggled}
    aria-label={label}
    testID={`${ids.CONTAINER}${testID}`}
    onPress={() => onToggle(!toggled)}
    style={styles.row}
  >
    <Text testID={`${ids.LABEL}${testID}`} style={[styles.label, { color: useColors().secondaryText }]}>
      {label}
    </Text>
    {/* Only shows the state: presses go to the row. */}
    <View aria-hidden testID={`${ids.TOGGLE}${testID}`} style={styles.drawing}>
      <SwitchIndicator isOn={toggled} disabled={false} />
    </View>
  </Pressable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    minHeight: LayoutConstants.TOUCH_SIZE,
    paddingHorizontal: LayoutConstants.SPACING.M,
  },
  label: { ...Typography.fontStyleBase, fontWeight: 'bold' },
  drawing: { pointerEvents: 'none', transform: [{ scale: 0.6 }] },
});
