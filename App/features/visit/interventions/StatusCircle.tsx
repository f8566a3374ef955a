/*
 * Gives Checkbox the round shape, the touch area and the border that the status circles share. The
 * icon and the colour of the checked state come from the caller.
 */
import { StyleSheet } from 'react-native';

import type { IconType } from '#/foundation/theme/IconType';
import { useColors } from '#/foundation/theme/useColors';
import { Checkbox } from '#/ui/components/Checkbox';

/** The space between the two circles of a row. Each circle's touch area takes half of it. */
export const CIRCLE_GAP = 28;

export interface StatusCircleProps {
  checked: boolean;
  onPress: () => void;
  disabled: boolean;
  accessibilityLabel: string;
  testID: string;
}

interface Props extends StatusCircleProps {
  icon: IconType;
  checkedColor: string;
}

/**
 * checkedColor is taken out of the props because Checkbox gets it under another name. The touch
 * margin is 28 / 2 = 14, so neighbouring touch areas meet without overlapping.
 */
export const StatusCircle = ({ checkedColor, ...props }: Props) => {
  const { separator } = useColors();
  return (
    <Checkbox
      {...props}
      type="circle"
      touchMargin={CIRCLE_GAP / 2}
      checkedBackgroundColor={checkedColor}
      style={[styles.circle, { borderColor: props.checked ? checkedColor : separator }]}
    />
  );
};

const styles = StyleSheet.create({ circle: { borderWidth: 1 } });
