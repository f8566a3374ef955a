import { useState } from 'react';
import { View } from 'react-native';

import { useColors } from '#/foundation/theme/useColors';
import type { DropdownFrameProps } from './DropdownFrame';

/** Can't be pressed: a browser's list opens by itself, and once more when asked to after a choice. */
export const DropdownFrame = ({ onPress: _onPress, disabled = false, style, ...props }: DropdownFrameProps) => {
  const { primary } = useColors();
  const [isFocused, setIsFocused] = useState(false);
  return (
    <View
      {...props}
      // The row around it would open the list too.
      onClick={event => event.stopPropagation()}
      onFocus={() => setIsFocused(true)}
      onBlur={() => setIsFocused(false)}
      style={[
        style,
        disabled && { opacity: 0.5 },
        // Not a border, which would move the text.
        isFocused && { outlineWidth: 2, outlineStyle: 'solid', outlineColor: primary, outlineOffset: -1 },
      ]}
    />
  );
};
