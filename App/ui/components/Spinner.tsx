/*
 * Centres a `BusyIndicator` in a container that `style` can adjust. The `testID` goes to the
 * indicator, not to the container.
 */
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { useStyles } from '#/ui/styles/useStyles';
import { BusyIndicator } from './BusyIndicator';

interface Props {
  testID?: string;
  style?: StyleProp<ViewStyle>;
  size?: 'large' | 'small' | number;
}

/** A centred activity indicator. */
export const Spinner = ({ testID, style, size = 'large' }: Props) => (
  <View style={[useStyles().activityIndicator.container, style]}>
    <BusyIndicator testID={testID} size={size} />
  </View>
);
