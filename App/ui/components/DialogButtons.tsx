import { StyleSheet, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useIsLandscape } from '#/ui/styles/useIsLandscape';
import { Button, type ButtonProps } from './Button';

/** The buttons of a `DialogBox`: below each other, or side by side in landscape. */
export const DialogButtons = ({ buttons }: { buttons: ButtonProps[] }) => {
  const isLandscape = useIsLandscape();
  return (
    <View style={[styles.buttons, isLandscape && styles.landscape]}>
      {buttons.map(button => (
        <Button key={button.title} {...button} containerStyle={styles.button} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  buttons: { gap: LayoutConstants.SPACING.S },
  landscape: { flexDirection: 'row' },
  // `minWidth` and `flexShrink` let two buttons share a row in landscape.
  button: { width: '100%', minWidth: 0, flexShrink: 1, marginVertical: LayoutConstants.SPACING.NONE },
});
