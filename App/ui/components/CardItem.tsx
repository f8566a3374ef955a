import { StyleSheet, Text, type TextProps } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useStyles } from '#/ui/styles/useStyles';
import { BusyIndicator } from './BusyIndicator';
import { Pressable } from './Pressable';

const { SPACING } = LayoutConstants;

interface Props extends Omit<TextProps, 'onPress'> {
  /** Turns the text into a link. */
  onPress?: () => void;
  disabled?: boolean;
  /** Shown while the link's action is running. */
  showActivityIndicator?: boolean;
}

export const CardItem = ({ onPress, disabled, showActivityIndicator = false, testID, style, ...props }: Props) => {
  const { text } = useStyles();
  if (!onPress) {
    return <Text {...props} testID={testID} style={[text.regular, styles.text, style]} />;
  }
  return (
    <Pressable role="link" testID={testID} disabled={disabled} onPress={onPress} style={styles.link}>
      <Text {...props} testID={`${testID ?? ''}_text`} style={[text.url, styles.linkText, style]} />
      {showActivityIndicator && <BusyIndicator />}
    </Pressable>
  );
};

const styles = StyleSheet.create({
  text: { ...Typography.fontStyleSmall, marginBottom: SPACING.S },
  link: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', minHeight: 48 },
  linkText: { ...Typography.fontStyleSmall, flexShrink: 1, marginRight: SPACING.S },
});
