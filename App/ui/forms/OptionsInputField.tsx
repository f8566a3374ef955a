import { useNavigation } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';

import type { OptionPickerParams } from '#/core/navigation/pickerParameters';
import { Screens } from '#/core/navigation/Screens';
import type { TranslationKey } from '#/localisation/i18n';
import { ChoiceFrame, type ChoiceFrameProps } from './ChoiceFrame';

interface Props<Option>
  extends
    Omit<ChoiceFrameProps, 'text' | 'onPress' | 'onClear'>,
    Pick<
      OptionPickerParams<Option>,
      'list' | 'priorityList' | 'searchable' | 'onSearch' | 'searchQuery' | 'mapSearchResults' | 'hasToSelect'
    > {
  /** Texts or translation keys. The first one with a translation is shown. */
  value?: readonly string[];
  optionsListTitle?: string;
  /** Called with the choice, or without one when the field is cleared. */
  onPressOptionItem?: (choice?: Option | string) => void;
  /** Called instead of opening the list. */
  onPressField?: () => void;
  disableClearable?: boolean;
}

/** A choice, made on the shared option screen. */
export const OptionsInputField = <Option,>({
  value = [],
  optionsListTitle,
  onPressOptionItem,
  onPressField,
  disableClearable = false,
  list,
  priorityList,
  searchable,
  onSearch,
  searchQuery,
  mapSearchResults,
  hasToSelect,
  ...frameProps
}: Props<Option>) => {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const openList = () => {
    const params: OptionPickerParams<Option> = {
      title: optionsListTitle,
      list,
      priorityList,
      searchable,
      onSearch,
      searchQuery,
      mapSearchResults,
      hasToSelect,
      selected: value,
      onPress: onPressOptionItem,
    };
    navigation.navigate(Screens.OPTION_LIST, params);
  };
  return (
    <ChoiceFrame
      {...frameProps}
      text={value.length > 0 ? t(value as TranslationKey[]) : undefined}
      onPress={onPressField ?? openList}
      onClear={disableClearable ? undefined : () => onPressOptionItem?.()}
    />
  );
};
