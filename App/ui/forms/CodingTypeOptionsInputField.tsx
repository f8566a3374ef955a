import { useNavigation } from '@react-navigation/native';

import type { CodingTypePickerParams } from '#/core/navigation/pickerParameters';
import { Screens } from '#/core/navigation/Screens';
import type { CodingType } from '#/foundation/records/CodingType';
import { ChoiceFrame, type ChoiceFrameProps } from './ChoiceFrame';

interface Props
  extends
    Omit<ChoiceFrameProps, 'onPress' | 'onClear'>,
    Pick<
      CodingTypePickerParams,
      | 'patientResourceId'
      | 'list'
      | 'priorityList'
      | 'searchable'
      | 'searchQuery'
      | 'freeText'
      | 'onSearch'
      | 'hasToSelect'
    > {
  /** The first one is shown, unless `text` is set. */
  value?: readonly CodingType[];
  optionsListTitle?: string;
  /** Called with the choice, or without one when the field is cleared. */
  onPressOptionItem?: (coding?: CodingType) => void;
  /** Called instead of opening the list. */
  onPressField?: () => void;
  disableClearable?: boolean;
}

/** A coded value, chosen on the shared list screen. */
export const CodingTypeOptionsInputField = ({
  value = [],
  text = value[0]?.display,
  optionsListTitle,
  onPressOptionItem,
  onPressField,
  disableClearable = false,
  patientResourceId,
  list,
  priorityList,
  searchable,
  searchQuery,
  freeText,
  onSearch,
  hasToSelect,
  ...frameProps
}: Props) => {
  const navigation = useNavigation();
  const openList = () =>
    navigation.navigate(Screens.CODING_TYPE_LIST, {
      patientResourceId,
      title: optionsListTitle,
      list,
      priorityList,
      searchable,
      searchQuery,
      freeText,
      onSearch,
      hasToSelect,
      selected: value,
      onPress: coding => onPressOptionItem?.(coding),
    });
  return (
    <ChoiceFrame
      {...frameProps}
      text={text}
      onPress={onPressField ?? openList}
      onClear={disableClearable ? undefined : () => onPressOptionItem?.()}
    />
  );
};
