import { View, type ViewProps } from 'react-native';

import { Pressable } from './Pressable';

interface Props extends Pick<ViewProps, 'children' | 'style' | 'testID'> {
  onPress?: () => void;
}

/** Without `onPress` it is no button, and screen readers don't announce one. */
export const ButtonOrView = ({ onPress, ...props }: Props) =>
  onPress ? <Pressable role="button" onPress={onPress} {...props} /> : <View {...props} />;
