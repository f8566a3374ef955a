import { useNavigation, useRoute } from '@react-navigation/native';
import type { StyleProp, TextStyle } from 'react-native';

import type { OptionIcon } from '#/ui/forms/OptionItem';
import { ChoiceScreen, type ChoiceParams } from './ChoiceScreen';

export interface OptionPickerParams<Option> extends ChoiceParams<Option> {
  /** The texts of earlier choices. */
  selected?: string | readonly string[];
  /** An option's text. */
  mapSearchResults: (option: Option) => string;
  getDescription?: (option: Option) => string | undefined;
  getIcon?: (option: Option) => OptionIcon | undefined;
  translateItems?: boolean;
  descriptionStyle?: StyleProp<TextStyle>;
  /** Gets the one choice; a text, or nothing, when `hasToSelect` is false and the nurse typed her own. */
  onPress?: (choice?: Option | string) => void;
  onConfirm?: (options: Option[]) => void;
}

/** The screen of `OPTION_LIST`: options of any kind, as the route's parameters describe them. */
export const OptionPicker = <Option,>() => {
  const navigation = useNavigation();
  const params = useRoute().params as OptionPickerParams<Option>;
  const { selected = [], mapSearchResults, onPress, onConfirm, ...rest } = params;
  return (
    <ChoiceScreen
      {...rest}
      selection={{ options: [], texts: typeof selected === 'string' ? [selected] : selected }}
      getText={mapSearchResults}
      onChoose={option => onPress?.(option)}
      onFreeText={text => onPress?.(text)}
      onConfirm={
        onConfirm &&
        (options => {
          // First, because `onConfirm` may open the next screen, which then stands on the caller.
          navigation.goBack();
          onConfirm(options);
        })
      }
    />
  );
};
