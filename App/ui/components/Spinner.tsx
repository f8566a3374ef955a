import { ActivityIndicator, View, type StyleProp, type ViewStyle } from 'react-native';

import { useColors } from '#/foundation/theme/useColors';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  testID?: string;
  style?: StyleProp<ViewStyle>;
  size?: 'large' | 'small' | number;
}

/** A busy sign in the middle of the space it is given. */
export const Spinner = ({ testID, style, size = 'large' }: Props) => (
  <View style={[useStyles().activityIndicator.container, style]}>
    <ActivityIndicator testID={testID} size={size} color={useColors().primary} />
  </View>
);
