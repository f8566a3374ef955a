import { useNavigation } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

import type { OptionPickerParams } from '#/core/navigation/pickerParameters';
import { Screens } from '#/core/navigation/Screens';
import type { TranslationKey } from '#/localisation/i18n';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { ChoiceFrame } from './ChoiceFrame';

interface Props<Option> extends Pick<
  OptionPickerParams<Option>,
  'list' | 'priorityList' | 'searchable' | 'onSearch' | 'searchQuery' | 'mapSearchResults' | 'hasToSelect'
> {
  /** Texts or translation keys; the first one with a translation is shown. */
  value?: readonly string[];
  placeholder?: string;
  optionsListTitle?: string;
  /** Gets the choice, or nothing when the field is cleared. */
  onPressOptionItem?: (choice?: Option | string) => void;
  /** Runs instead of opening the list. */
  onPressField?: () => void;
  disabled?: boolean;
  disableClearable?: boolean;
  showCaret?: boolean;
  marginTop?: boolean;
  inputStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Shows a choice that is made on the shared option screen. */
export const OptionsInputField = <Option,>({
  value = [],
  placeholder,
  optionsListTitle,
  onPressOptionItem,
  onPressField,
  disabled = false,
  disableClearable = false,
  showCaret,
  marginTop = true,
  inputStyle,
  containerStyle,
  testID,
  ...listParams
}: Props<Option>) => {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const openList = () => {
    const params: OptionPickerParams<Option> = {
      ...listParams,
      title: optionsListTitle,
      selected: value,
      onPress: onPressOptionItem,
    };
    navigation.navigate(Screens.OPTION_LIST, params);
  };
  return (
    <ChoiceFrame
      testID={testID}
      text={value.length > 0 ? t(value as TranslationKey[]) : undefined}
      placeholder={placeholder}
      disabled={disabled}
      showCaret={showCaret}
      onPress={onPressField ?? openList}
      onClear={disableClearable ? undefined : () => onPressOptionItem?.()}
      inputStyle={inputStyle}
      containerStyle={[
        marginTop && { marginTop: LayoutConstants.SPACING.S },
        disabled && { opacity: 0.5 },
        containerStyle,
      ]}
    />
  );
};
