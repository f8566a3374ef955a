import Animated from 'react-native-reanimated';

import { IconType } from '#/foundation/theme/IconType';
import { mapToIcon } from '#/ui/icons/mapToIcon';

interface Props {
  isExpanded: boolean;
}

const turning = { transitionProperty: 'transform', transitionDuration: 350, transitionTimingFunction: 'ease' } as const;

/** Points down while collapsed and up while expanded. */
export const TurningChevron = ({ isExpanded }: Props) => (
  <Animated.View style={[turning, { transform: [{ rotate: isExpanded ? '-180deg' : '0deg' }] }]}>
    {mapToIcon(IconType.CHEVRON_DOWN)}
  </Animated.View>
);
