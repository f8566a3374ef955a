import Animated from 'react-native-reanimated';

import { IconType } from '#/foundation/theme/IconType';
import { mapToIcon } from '#/ui/icons/mapToIcon';

interface Props {
  isExpanded: boolean;
}

const turning = { transitionProperty: 'transform', transitionDuration: 350, transitionTimingFunction: 'ease' } as const;

/** Points down to what can be unfolded, and up once it is. */
export const TurningChevron = ({ isExpanded }: Props) => (
  <Animated.View style={[turning, { transform: [{ rotate: isExpanded ? '-180deg' : '0deg' }] }]}>
    {mapToIcon(IconType.CHEVRON_DOWN)}
  </Animated.View>
);
