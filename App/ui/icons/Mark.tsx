import { useId } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';

interface Props {
  height?: number;
  width?: number;
  style?: StyleProp<ViewStyle>;
}

const DISC = 'M16 .5a15.5 15.5 0 1 0 0 31 15.5 15.5 0 0 0 0-31z';
const ROOF = 'M6.5 14.3l8.6-7.1a1.4 1.4 0 0 1 1.8 0l8.6 7.1a1.2 1.2 0 0 1-1.5 1.8L16 9.6l-8 6.5a1.2 1.2 0 0 1-1.5-1.8z';
const HEART = 'M16 25.8s-5.6-3.3-5.6-7.3a3 3 0 0 1 5.6-1.5 3 3 0 0 1 5.6 1.5c0 4-5.6 7.3-5.6 7.3z';

/** The logo. Its colours don't depend on the theme. */
export const Mark = ({
  height = LayoutConstants.MARK_SIZE.REGULAR,
  width = LayoutConstants.MARK_SIZE.REGULAR,
  style,
}: Props) => {
  // A unique id, because a browser doesn't render a gradient that it finds in a hidden logo with the same id.
  const gradientId = useId();
  return (
    <Svg aria-hidden testID="mark" width={width} height={height} viewBox="0 0 32 32" style={style}>
      <Defs>
        <LinearGradient id={gradientId} x1="13.305%" y1="2.549%" x2="86.275%" y2="96.906%">
          <Stop offset="0%" stopColor="#00BFF2" />
          <Stop offset="100%" stopColor="#0CB14B" />
        </LinearGradient>
      </Defs>
      <Path d={DISC + ROOF + HEART} fill={`url(#${gradientId})`} fillRule="evenodd" />
    </Svg>
  );
};
