import { useNavigation } from '@react-navigation/native';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

import type { CodingTypePickerParams } from '#/core/navigation/pickerParameters';
import { Screens } from '#/core/navigation/Screens';
import type { CodeableConcept } from '#/foundation/records/CodeableConcept';
import type { CodingType } from '#/foundation/records/CodingType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { CodingTypeUtil } from '#/foundation/util/CodingTypeUtil';
import { useStyles } from '#/ui/styles/useStyles';
import { ChoiceFrame } from './ChoiceFrame';
import { FieldError } from './FieldError';
import { LabelledField } from './LabelledField';
import { useFormField } from './useFormField';

interface Props extends Pick<
  CodingTypePickerParams,
  'list' | 'priorityList' | 'searchable' | 'freeText' | 'onSearch' | 'hasToSelect'
> {
  name: string;
  label?: string;
  required?: boolean;
  placeholder?: string;
  optionsListTitle?: string;
  clearable?: boolean;
  disabled?: boolean;
  showCaret?: boolean;
  marginTop?: boolean;
  inputStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The coding that the nurse chose; the others came with it. */
const findChosen = ({ code = [], codeText }: CodeableConcept): CodingType =>
  code.find(({ userSelected }) => userSelected) ?? code[0] ?? { display: codeText };

/** A coded value of the form around it, chosen on the shared list screen. */
export const CodingTypeFormField = ({
  name,
  label,
  required,
  placeholder,
  optionsListTitle,
  hasToSelect = true,
  clearable = false,
  disabled = false,
  showCaret,
  marginTop = true,
  inputStyle,
  containerStyle,
  testID,
  ...listParams
}: Props) => {
  const { inputField } = useStyles();
  const navigation = useNavigation();
  const { value, setValue, error } = useFormField<CodeableConcept>(name);

  const openList = () => {
    const chosen = value && findChosen(value);
    navigation.navigate(Screens.CODING_TYPE_LIST, {
      ...listParams,
      title: optionsListTitle,
      hasToSelect,
      searchQuery: chosen && (chosen.display ?? value.codeText),
      selected: chosen ? [chosen] : [],
      onPress: coding => setValue(CodingTypeUtil.convertToCodeableConcept(coding)),
    });
  };

  const field = (
    <>
      <ChoiceFrame
        testID={testID}
        label={label}
        text={value?.code?.[0]?.display ?? value?.codeText}
        placeholder={placeholder}
        disabled={disabled}
        showCaret={showCaret}
        onPress={openList}
        onClear={clearable ? () => setValue() : undefined}
        inputStyle={inputStyle}
        containerStyle={[
          marginTop && { marginTop: LayoutConstants.SPACING.S },
          containerStyle,
          Boolean(error) && inputField.error,
        ]}
      />
      <FieldError error={error} fieldTestID={testID} />
    </>
  );
  return (
    <LabelledField label={label} required={required}>
      {field}
    </LabelledField>
  );
};
