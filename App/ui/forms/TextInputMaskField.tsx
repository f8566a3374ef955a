import {
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
  type ComponentProps,
  type ComponentRef,
  type Ref,
} from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View, type StyleProp, type TextInput, type ViewStyle } from 'react-native';
import MaskInput, { formatWithMask, type Mask } from 'react-native-mask-input';

import type { TranslationKey } from '#/localisation/i18n';
import { reportUserActivity } from '#/device/userActivity';
import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { FormUtil } from '#/foundation/util/FormUtil';
import { isBlank } from '#/foundation/util/TextUtil';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { getCaret, setCaret } from './caret';
import { FieldFrame } from './FieldFrame';
import { useEarlyText } from './useEarlyText';

interface Props extends Omit<
  ComponentProps<typeof MaskInput>,
  'value' | 'onChange' | 'onChangeText' | 'style' | 'mask' | 'ref'
> {
  /** Fixed characters, which are filled in automatically, and a pattern for each typed character. */
  mask: Mask;
  value?: string;
  /** Called with the typed characters, without the fixed ones. */
  onValueChange: (text: string) => void;
  /** Returns the key of the error message, if the text is invalid. */
  validateValue?: (text: string) => TranslationKey | '' | undefined;
  /** An error message from the form. */
  error?: string;
  errorTestID?: string;
  /** Shows an icon beside a valid text. */
  showValidationIconWhenEmpty?: boolean;
  disabled?: boolean;
  inputRef?: Ref<ComponentRef<typeof TextInput>>;
  /** Overrides the borders for focus and errors. */
  containerStyle?: StyleProp<ViewStyle>;
}

const { ICON_SIZE, SPACING } = LayoutConstants;

/** So that a text can be compared with the value, which lacks the mask's fixed characters. */
const withoutFixed = (text: string) => text.replace(/\W/g, '');

export const TextInputMaskField = ({
  mask,
  value = '',
  onValueChange,
  validateValue,
  error,
  errorTestID = TestIds.birthDateInputField.ERROR_MESSAGE,
  showValidationIconWhenEmpty = false,
  editable = true,
  disabled = false,
  onFocus,
  onBlur,
  onSubmitEditing,
  inputRef,
  containerStyle,
  ...props
}: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { inputField } = useStyles();
  const [isFocused, setIsFocused] = useState(false);
  const [text, setText] = useState(value);
  const [givenValue, setGivenValue] = useState(value);
  const input = useRef<ComponentRef<typeof TextInput>>(null);
  useImperativeHandle(inputRef, () => input.current!, []);
  /** A new object at each change, also where the text stays the same. */
  const [change, setChange] = useState<{ caret: number }>();

  // The mask writes the text anew. A browser then puts the caret at the end, and Android now and then beside another digit.
  useLayoutEffect(() => {
    if (change && input.current) {
      setCaret(input.current, change.caret);
    }
  }, [change]);

  if (value !== givenValue) {
    setGivenValue(value);
    setText(value);
  }
  const format = (typed: string) => formatWithMask({ text: typed, mask });
  const enter = (typed: string) => {
    const cleaned = FormUtil.onChangeText(format(typed).unmasked);
    setText(cleaned);
    onValueChange(cleaned);
  };
  const earlyText = useEarlyText(text, enter, props.returnKeyType);
  const errorKey = isBlank(text) ? undefined : validateValue?.(text);
  const errorText = errorKey ? t(errorKey) : error;
  const isConfirmed = showValidationIconWhenEmpty && !isBlank(text) && !errorText;

  return (
    <FieldFrame
      isFocused={isFocused}
      disabled={disabled}
      error={errorText}
      errorTestID={errorTestID}
      style={containerStyle}
    >
      <MaskInput
        keyboardType="default"
        // Without this, the keyboard's suggestions would overwrite text that the mask has changed.
        autoCorrect={false}
        autoComplete="off"
        placeholderTextColor={colors.placeholder}
        {...props}
        // The library's types are for an older `TextInput`.
        ref={input as ComponentProps<typeof MaskInput>['ref']}
        mask={mask}
        value={text}
        onChange={event => {
          reportUserActivity();
          const { text: own } = event.nativeEvent;
          const typed = earlyText.type(withoutFixed(own));
          enter(typed);
          const behindCaret = withoutFixed(own.slice(getCaret(event) ?? own.length));
          setChange({ caret: format(typed.slice(0, typed.length - behindCaret.length)).masked.length });
        }}
        editable={editable && !disabled}
        aria-invalid={Boolean(errorText)}
        onFocus={event => {
          setIsFocused(true);
          earlyText.enter();
          onFocus?.(event);
        }}
        onBlur={event => {
          setIsFocused(false);
          earlyText.leave();
          onBlur?.(event);
        }}
        onSubmitEditing={event => {
          earlyText.submit(withoutFixed(event.nativeEvent.text));
          onSubmitEditing?.(event);
        }}
        style={[inputField.text, styles.input, disabled && styles.disabled]}
      />
      {errorText && <View style={styles.icon}>{mapToIcon(IconType.ALERT, ICON_SIZE.REGULAR, colors.error)}</View>}
      {isConfirmed && <View style={styles.icon}>{mapToIcon(IconType.DONE, ICON_SIZE.REGULAR, colors.primary)}</View>}
    </FieldFrame>
  );
};

const styles = StyleSheet.create({
  input: { flex: 1, minWidth: 0, minHeight: 44, paddingHorizontal: SPACING.S, outlineWidth: 0, outlineStyle: 'solid' },
  // The disabled background is light in both themes.
  disabled: { color: Colors.black },
  icon: { marginRight: SPACING.XS },
});
