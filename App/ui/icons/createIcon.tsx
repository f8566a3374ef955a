import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import type { Drawing } from './drawings/Drawing';

export interface IconProps {
  color: string;
  height: number;
  width: number;
}

const PEN_WIDTH = 1.75;
// A long text beside it must not squeeze it.
const styles = StyleSheet.create({ icon: { flexShrink: 0 } });

/** The screen element that draws `drawing` in the colour and size it is given. */
export const createIcon = (name: string, { lines, solid, testID }: Drawing) => {
  const Icon = ({ color, height, width }: IconProps) => (
    // What an icon means is told by the element that shows it.
    <Svg aria-hidden testID={testID} style={styles.icon} width={width} height={height} viewBox="0 0 24 24" fill="none">
      {lines && <Path d={lines} stroke={color} strokeWidth={PEN_WIDTH} strokeLinecap="round" strokeLinejoin="round" />}
      {solid && <Path d={solid} fill={color} fillRule="evenodd" />}
    </Svg>
  );
  Icon.displayName = name;
  return memo(Icon);
};
