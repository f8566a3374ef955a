import { Switch } from 'react-native';

import { useColors } from '#/foundation/theme/useColors';

export interface SwitchDrawingProps {
  isOn: boolean;
  disabled: boolean;
}

/** The phone's own switch, for a row that is pressed as a whole. */
export const SwitchDrawing = ({ isOn, disabled }: SwitchDrawingProps) => {
  const colors = useColors();
  return (
    <Switch
      value={isOn}
      disabled={disabled}
      focusable={false}
      trackColor={{ false: colors.secondaryText, true: colors.primary }}
      thumbColor={colors.primaryButtonText}
    />
  );
};
