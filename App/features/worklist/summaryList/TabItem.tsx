/*
 * Draws one action of the bar as an icon above a label, and decides whether a press gets through.
 * The press passes the online check first and is then wrapped by `useAfterRender`.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { Pressable } from '#/ui/components/Pressable';
import { useAfterRender } from '#/ui/components/useAfterRender';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { useOnlinePress } from '#/ui/components/useOnlinePress';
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

export const TabItem = ({ label, icon, onPress, disabled, unavailableOffline = false, testID }: Props) => {
  const { headerText } = useColors();
  // The hook stands first on purpose: behind `unavailableOffline &&` it would be skipped on some
  // renders, which React forbids.
  const isUnavailable = !useCanPerformOnline() && unavailableOffline;
  // `disabled` blocks the press but doesn't fade the item. An action that needs a connection is
  // faded when offline yet stays pressable, so `useOnlinePress` still handles the tap.
  return (
    <Pressable
      testID={testID}
      role="button"
      disabled={disabled}
      onPress={useAfterRender(useOnlinePress(unavailableOffline, disabled ? undefined : onPress))}
      style={styles.item}
    >
      <View style={[styles.content, isUnavailable && styles.faded]}>
        {mapToIcon(icon, LayoutConstants.ICON_SIZE.SMALL, headerText)}
        <Text numberOfLines={1} style={[styles.label, { color: headerText }]}>
          {label}
        </Text>
      </View>
    </Pressable>
  );
};

/**
 * `flex: 1` gives the items equal widths, whatever their number.
 */
const styles = StyleSheet.create({
  item: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  content: { alignItems: 'center', gap: 2 },
  faded: { opacity: 0.5 },
  label: { ...Typography.fontStyleSmall },
});
