/*
 * Draws a switch for the web from two plain views, a track and a thumb. It keeps no state and
 * handles no press: `isOn` alone decides the colour of the track and the side of the thumb.
 */
import { StyleSheet, View } from 'react-native';

import { shadow } from '#/ui/styles/shadow';
import { useColors } from '#/foundation/theme/useColors';
import type { SwitchIndicatorProps } from './SwitchIndicator';

const THUMB = 20;

/** Not react-native-web's `Switch`: that is an input, which screen readers would find inside the row. */
export const SwitchIndicator = ({ isOn }: SwitchIndicatorProps) => {
  const colors = useColors();
  return (
    <View style={[styles.track, { backgroundColor: isOn ? colors.primary : colors.secondaryText }]}>
      <View
        style={[
          styles.thumb,
          isOn && styles.on,
          { backgroundColor: colors.primaryButtonText, borderColor: colors.separator },
        ]}
      />
    </View>
  );
};

/**
 * With a `THUMB` of 20, the track is 40 wide and 14 high. The centred thumb thus stands out 3
 * above and 3 below it, and `on` moves it 20 to the right.
 */
const styles = StyleSheet.create({
  track: { width: 2 * THUMB, height: 0.7 * THUMB, borderRadius: THUMB, justifyContent: 'center' },
  thumb: {
    width: THUMB,
    height: THUMB,
    borderRadius: THUMB / 2,
    borderWidth: 1,
    ...shadow({ color: '#000000', x: 0, y: 1, opacity: 0.5, radius: 3, elevation: 1 }),
  },
  on: { alignSelf: 'flex-end' },
});
