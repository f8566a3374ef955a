/*
 * Wraps the native text input in a frame with an optional icon, a clear icon and an error. The
 * caller owns the text: each change is cleaned and reported through `onChangeText`, and shows once
 * it comes back as `value`. Change, focus, blur and submit events also pass through `earlyText`,
 * which can alter the typed text before it is cleaned. Only the focus state is kept here, for the
 * frame.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type ComponentRef, type Ref } from 'react';
import {
  Keyboard,
  StyleSheet,
  TextInput,
  View,
  type StyleProp,
  type TextInputProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { reportUserActivity } from '#/device/userActivity';
import { Colors } from '#/foundation/theme/Colors';
import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { FormUtil } from '#/foundation/util/FormUtil';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useAfterRender } from '#/ui/components/useAfterRender';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { focusAtEnd } from './caret';
import { ClearIcon } from './ClearIcon';
import { FieldFrame } from './FieldFrame';
import { useEarlyText } from './useEarlyText';

const { SPACING } = LayoutConstants;
/** Android doesn't open the keyboard for a field that has just been mounted. */
const FOCUS_DELAY = 100;

/**
 * The omitted props are redefined with simpler types or replaced. The handlers for focus, blur and
 * submit get no event, for example, and `secureText` stands in for `secureTextEntry`.
 */
export interface TextInputFieldProps extends Omit<
  TextInputProps,
  'value' | 'onChangeText' | 'style' | 'secureTextEntry' | 'onFocus' | 'onBlur' | 'onSubmitEditing' | 'onTouchStart'
> {
  value?: string;
  /** Called with the text without emoji, or an empty string if it is blank. */
  onChangeText?: (text: string) => void;
  /** Called by the clear icon. Default: calls `onChangeText` with an empty string. */
  onClear?: () => void;
  /** The field gets the focus when this becomes true, not only when it mounts. */
  autoFocus?: boolean;
  secureText?: boolean;
  error?: string;
  icon?: IconType;
  clearable?: boolean;
  onFocus?: () => void;
  onBlur?: () => void;
  onSubmitEditing?: () => void;
  onTouch?: () => void;
  /**
   * Applies to the frame. `inputStyle` applies to the text itself and comes last, so it overrides
   * the styles for multiline and disabled fields.
   */
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  /** Test id of the frame. The error message's test id then starts with it. */
  frameTestID?: string;
  ref?: Ref<ComponentRef<typeof TextInput>>;
}

export const TextInputField = ({
  value = '',
  onChangeText,
  onClear,
  secureText = false,
  multiline = false,
  returnKeyType = 'next',
  blurOnSubmit = false,
  editable = true,
  autoFocus = false,
  error,
  icon,
  clearable = false,
  onFocus,
  onBlur,
  onSubmitEditing,
  onTouch,
  style,
  inputStyle,
  testID = '',
  frameTestID,
  ref,
  ...props
}: TextInputFieldProps) => {
  const colors = useColors();
  const { inputField } = useStyles();
  const submit = useAfterRender(onSubmitEditing, false);
  // All typed text goes through here, so the caller doesn't need to clean it again.
  const change = (text: string) => onChangeText?.(FormUtil.onChangeText(text));
  const earlyText = useEarlyText(value, change, returnKeyType);
  const [isFocused, setIsFocused] = useState(false);
  const input = useRef<ComponentRef<typeof TextInput>>(null);
  // Gives the caller the same element that this component needs for its own focus handling.
  useImperativeHandle(ref, () => input.current!, []);

  useEffect(() => {
    if (!autoFocus) {
      return undefined;
    }
    // Waits only if the keyboard is closed: 0 ms when it is visible, otherwise 100 ms. The element
    // is looked up when the timer fires, as it may be gone by then.
    const timer = setTimeout(() => input.current && focusAtEnd(input.current), Keyboard.isVisible() ? 0 : FOCUS_DELAY);
    // Cancels a pending focus if the field unmounts or `autoFocus` becomes false in the meantime.
    return () => clearTimeout(timer);
  }, [autoFocus]);

  // Stored texts may contain emoji too.
  const reportCleaned = useEffectEvent((text: string) => {
    const cleaned = FormUtil.onChangeText(text);
    // Without this check, every new value would be reported back to the caller. A stored text with
    // an emoji is reported once without it. When that text returns as `value`, cleaning changes
    // nothing and the exchange ends.
    if (cleaned !== text) {
      onChangeText?.(cleaned);
    }
  });
  // Depends on the value alone. Thanks to the effect event, a new `onChangeText` at each render
  // doesn't run it again.
  useEffect(() => reportCleaned(value), [value]);

  // The error's test id falls back to `testID` without a `frameTestID`. The clear icon needs an
  // editable field with a text, so it disappears after clearing.
  return (
    <FieldFrame
      testID={frameTestID}
      errorTestID={`${frameTestID ?? testID}${TestIds.inputField.ERROR}`}
      isFocused={isFocused}
      disabled={!editable}
      error={error}
      style={style}
    >
      {icon && <View style={styles.icon}>{mapToIcon(icon)}</View>}
      <TextInput
        {...props}
        ref={input}
        testID={testID}
        value={value}
        onChangeText={text => {
          // Only change events from the input count as activity. The cleaning of stored texts
          // calls `onChangeText` directly and reports none.
          reportUserActivity();
          // The order matters: `earlyText` gets the text as the input reports it, and cleaning
          // comes after.
          change(earlyText.type(text));
        }}
        placeholderTextColor={colors.placeholder}
        secureTextEntry={secureText}
        multiline={multiline}
        returnKeyType={multiline ? undefined : returnKeyType}
        blurOnSubmit={blurOnSubmit}
        editable={editable}
        autoCorrect={false}
        autoComplete="off"
        aria-invalid={Boolean(error)}
        onFocus={() => {
          setIsFocused(true);
          earlyText.enter();
          onFocus?.();
        }}
        onBlur={() => {
          setIsFocused(false);
          earlyText.leave();
          onBlur?.();
        }}
        onSubmitEditing={
          onSubmitEditing &&
          (({ nativeEvent }) => {
            // Hands over the input's final text before the caller's submit handler is triggered,
            // as `value` may not contain it yet.
            earlyText.submit(nativeEvent.text);
            submit();
          })
        }
        onTouchStart={onTouch}
        style={[inputField.text, styles.input, multiline && styles.multiline, !editable && styles.disabled, inputStyle]}
      />
      {clearable && editable && value !== '' && <ClearIcon onPress={onClear ?? (() => onChangeText?.(''))} />}
    </FieldFrame>
  );
};

/**
 * A single line is at least 44 high and a multiline field 88, twice as much, with its text
 * starting at the top.
 */
const styles = StyleSheet.create({
  icon: { marginLeft: SPACING.S },
  // Hides the browser's outline, because the frame already shows the focus.
  input: { flex: 1, minWidth: 0, minHeight: 44, paddingHorizontal: SPACING.S, outlineWidth: 0, outlineStyle: 'solid' },
  // The disabled background is light in both themes.
  disabled: { color: Colors.black },
  multiline: { minHeight: 88, paddingVertical: SPACING.S, textAlignVertical: 'top' },
});
