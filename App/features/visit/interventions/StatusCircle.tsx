import { StyleSheet } from 'react-native';

import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { Checkbox } from '#/ui/components/Checkbox';

export interface StatusCircleProps {
  checked: boolean;
  onPress: () => void;
  /** Of the mark in it. */
  size?: number;
  testID?: string;
  disabled?: boolean;
  /** What is marked: a screen reader reads it with the state. */
  accessibilityLabel?: string;
}

interface Props extends StatusCircleProps {
  icon: IconType;
  checkedBackgroundColor?: string;
  checkedMarkColor?: string;
}

/** A mark that can be set with a cold thumb. */
export const StatusCircle = ({ checkedBackgroundColor, ...props }: Props) => {
  const colors = useColors();
  const checkedColor = checkedBackgroundColor ?? colors.primary;
  return (
    <Checkbox
      {...props}
      type="circle"
      checkedBackgroundColor={checkedColor}
      style={[styles.circle, { borderColor: props.checked ? checkedColor : colors.separator }]}
    />
  );
};

const SIDE = LayoutConstants.ICON_SIZE.LARGE;
const styles = StyleSheet.create({ circle: { width: SIDE, height: SIDE, borderRadius: SIDE / 2, borderWidth: 1 } });
