import { useNavigation } from '@react-navigation/native';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

import type { CodingTypePickerParams } from '#/core/navigation/pickerParameters';
import { Screens } from '#/core/navigation/Screens';
import type { CodingType } from '#/foundation/records/CodingType';
import { Colors } from '#/foundation/theme/Colors';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { ChoiceFrame } from './ChoiceFrame';

interface Props extends Pick<
  CodingTypePickerParams,
  'patientResourceId' | 'list' | 'priorityList' | 'searchable' | 'searchQuery' | 'freeText' | 'onSearch' | 'hasToSelect'
> {
  /** The first one is shown. */
  value?: readonly CodingType[];
  /** For screen readers. */
  label?: string;
  placeholder?: string;
  optionsListTitle?: string;
  /** Gets the choice, or nothing when the field is cleared. */
  onPressOptionItem?: (coding?: CodingType) => void;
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

/** Shows a coded value that its owner keeps, and opens the list to choose another. */
export const CodingTypeOptionsInputField = ({
  value = [],
  label,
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
}: Props) => {
  const { disabledBackground } = useColors();
  const navigation = useNavigation();
  const openList = () =>
    navigation.navigate(Screens.CODING_TYPE_LIST, {
      ...listParams,
      title: optionsListTitle,
      selected: value,
      onPress: coding => onPressOptionItem?.(coding),
    });
  return (
    <ChoiceFrame
      testID={testID}
      label={label}
      text={value[0]?.display}
      placeholder={placeholder}
      disabled={disabled}
      showCaret={showCaret}
      onPress={onPressField ?? openList}
      onClear={disableClearable ? undefined : () => onPressOptionItem?.()}
      // The disabled background is light in both themes.
      inputStyle={[disabled && { color: Colors.black }, inputStyle]}
      containerStyle={[
        marginTop && { marginTop: LayoutConstants.SPACING.S },
        disabled && { backgroundColor: disabledBackground },
        containerStyle,
      ]}
    />
  );
};
