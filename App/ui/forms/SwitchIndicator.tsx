import { Switch } from 'react-native';

import { useColors } from '#/foundation/theme/useColors';

export interface SwitchIndicatorProps {
  isOn: boolean;
  disabled: boolean;
}

/** A native switch that only shows a state, for a row that is pressed as a whole. */
export const SwitchIndicator = ({ isOn, disabled }: SwitchIndicatorProps) => {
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
