import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { BusyIndicator } from './BusyIndicator';
import { BarePressable } from './BarePressable';
import { IconTile } from './IconTile';
import { useCanPerformOnline } from './useCanPerformOnline';
import { useOnlinePress } from './useOnlinePress';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  title?: string;
  /** Without it, the row can't be pressed. */
  onPress?: () => void;
  icon?: IconType;
  iconColor?: string;
  /** Shown below the title. */
  children?: ReactNode;
  unavailableOffline?: boolean;
  loading?: boolean;
  /** Shows an icon that says that the row leaves the app. */
  isExternalLink?: boolean;
  testID?: string;
}

const RIPPLE = { color: 'rgba(255,255,255,0.75)', borderless: true };

/** A row that opens a screen. */
export const NavigationListItem = ({
  title,
  onPress,
  icon,
  iconColor,
  children,
  unavailableOffline = false,
  loading = false,
  isExternalLink = false,
  testID,
}: Props) => {
  const { item } = useStyles();
  const isUnavailable = !useCanPerformOnline() && unavailableOffline;

  return (
    <BarePressable
      role={onPress && 'button'}
      aria-busy={loading}
      testID={testID}
      disabled={!onPress || loading}
      onPress={useOnlinePress(unavailableOffline, onPress)}
      android_ripple={RIPPLE}
      style={({ pressed }) => [
        item.item,
        styles.row,
        pressed && styles.pressed,
        (isUnavailable || loading) && styles.faded,
      ]}
    >
      {icon && (
        <View style={item.icon}>
          <IconTile icon={icon} color={iconColor} />
        </View>
      )}
      <View style={item.text}>
        <Text style={[item.mainText, styles.title]}>{title}</Text>
        {children}
      </View>
      {loading && <BusyIndicator />}
      {onPress &&
        !loading &&
        mapToIcon(isExternalLink ? IconType.EXTERNAL_LINK : IconType.CHEVRON_RIGHT, ICON_SIZE.SMALL)}
    </BarePressable>
  );
};

const styles = StyleSheet.create({
  row: { minHeight: 60, paddingVertical: SPACING.S, paddingHorizontal: SPACING.M },
  title: { fontWeight: '600' },
  pressed: { opacity: 0.85 },
  faded: { opacity: 0.5 },
});
