import { StyleSheet } from 'react-native';

import type { IconType } from '#/foundation/theme/IconType';
import { useColors } from '#/foundation/theme/useColors';
import { Checkbox } from '#/ui/components/Checkbox';

/** Between the circles of a row. Each responds up to the middle: a press never marks the other one. */
export const CIRCLE_GAP = 28;

export interface StatusCircleProps {
  checked: boolean;
  onPress: () => void;
  disabled: boolean;
  /** What is marked: a screen reader reads it with the state. */
  accessibilityLabel: string;
  testID: string;
}

interface Props extends StatusCircleProps {
  icon: IconType;
  checkedColor: string;
}

/** A mark that can be set with a cold thumb: it responds far beyond its edge. */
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
