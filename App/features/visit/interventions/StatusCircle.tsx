import { StyleSheet } from 'react-native';

import type { IconType } from '#/foundation/theme/IconType';
import { useColors } from '#/foundation/theme/useColors';
import { Checkbox } from '#/ui/components/Checkbox';

/** Between the circles of a row. Each responds up to the middle: a press never marks the other one. */
export const CIRCLE_GAP = 28;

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

/** A mark that can be set with a cold thumb: it responds far beyond its edge. */
export const StatusCircle = ({ checkedBackgroundColor, ...props }: Props) => {
  const colors = useColors();
  const checkedColor = checkedBackgroundColor ?? colors.primary;
  return (
    <Checkbox
      {...props}
      type="circle"
      touchMargin={CIRCLE_GAP / 2}
      checkedBackgroundColor={checkedColor}
      style={[styles.circle, { borderColor: props.checked ? checkedColor : colors.separator }]}
    />
  );
};

const styles = StyleSheet.create({ circle: { borderWidth: 1 } });
