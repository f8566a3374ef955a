import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import type { Drawing } from './drawings/Drawing';

interface IconProps {
  color: string;
  height: number;
  width: number;
}

const STROKE_WIDTH = 1.75;
// Without this, a long text beside the icon would make it narrower.
const styles = StyleSheet.create({ icon: { flexShrink: 0 } });

export const createIcon = (name: string, { lines, solid, testID }: Drawing) => {
  const Icon = ({ color, height, width }: IconProps) => (
    // Hidden from screen readers, because the component around the icon has a label.
    <Svg aria-hidden testID={testID} style={styles.icon} width={width} height={height} viewBox="0 0 24 24" fill="none">
      {lines && (
        <Path d={lines} stroke={color} strokeWidth={STROKE_WIDTH} strokeLinecap="round" strokeLinejoin="round" />
      )}
      {solid && <Path d={solid} fill={color} fillRule="evenodd" />}
    </Svg>
  );
  Icon.displayName = name;
  return memo(Icon);
};
