/*
 * Puts a copy button to the right of a labelled field. It knows nothing of the field's value: the
 * children draw the field, and onClickButton has to fill it. The remaining props go to
 * InputWithLabel unchanged.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { useStyles } from '#/ui/styles/useStyles';

const { ICON_SIZE, SPACING, TOUCH_AREA } = LayoutConstants;

interface Props {
  label: string;
  required?: boolean;
  testID?: string;
  onClickButton: () => void;
  /**
   * Blocks the press and adds the disabled style. IdManualInput sets it while there is no number
   * to copy.
   */
  buttonDisabled?: boolean;
  children: ReactNode;
}

/** A field with a button that fills it in. */
export const InputWithLabelAndButton = ({ onClickButton, buttonDisabled = false, children, ...props }: Props) => {
  const { text } = useColors();
  const { inputField, item } = useStyles();
  return (
    <InputWithLabel {...props} containerStyle={styles.row}>
      <View style={styles.field}>{children}</View>
      <PressableIcon
        icon={IconType.COPY}
        size={ICON_SIZE.SMALL}
        color={text}
        disabled={buttonDisabled}
        onPress={onClickButton}
        style={[inputField.container, TOUCH_AREA, buttonDisabled && item.disabled]}
      />
    </InputWithLabel>
  );
};

/**
 * The field takes the width that the button leaves, and flex-start keeps the button at the top if
 * the field is taller.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: SPACING.S },
  field: { flex: 1 },
});
