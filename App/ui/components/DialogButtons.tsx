import { StyleSheet, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useIsLying } from '#/ui/styles/useIsLying';
import { Button, type ButtonProps } from './Button';

/** Under the content of a `DialogBox`: below each other, or side by side on a phone that lies. */
export const DialogButtons = ({ buttons }: { buttons: ButtonProps[] }) => {
  const isLying = useIsLying();
  return (
    <View style={[styles.buttons, isLying && styles.lying]}>
      {buttons.map(button => (
        <Button key={button.title} {...button} containerStyle={styles.button} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  buttons: { gap: LayoutConstants.SPACING.S },
  lying: { flexDirection: 'row' },
  // Two of them share a line.
  button: { width: '100%', minWidth: 0, flexShrink: 1, marginVertical: LayoutConstants.SPACING.NONE },
});
