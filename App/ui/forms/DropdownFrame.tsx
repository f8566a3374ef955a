import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { Pressable } from '#/ui/components/Pressable';

export interface DropdownFrameProps {
  testID?: string;
  disabled?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Screen readers use the list, which invisibly covers it. */
export const DropdownFrame = (props: DropdownFrameProps) => <Pressable accessible={false} tabIndex={-1} {...props} />;
