/*
 * Shows one icon in each listed role, first plain and then inverted, followed by a disabled
 * button.
 */
import { StyleSheet, View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { IconButton } from '#/ui/components/IconButton';

/**
 * The const assertion keeps the literal types, so a role is not widened to string when passed as
 * actionType.
 */
const ROLES = ['primary', 'secondary', 'warning', 'error'] as const;

export const IconButtonSamples = () => (
  <View style={styles.row}>
    {ROLES.map(role => (
      <IconButton key={role} icon={IconType.PHONE} actionType={role} />
    ))}
    {ROLES.map(role => (
      <IconButton key={role} icon={IconType.PHONE} actionType={role} inverted />
    ))}
    <IconButton icon={IconType.PHONE} disabled />
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', flexWrap: 'wrap', gap: 15 } });
