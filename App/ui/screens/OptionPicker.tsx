import type { ScreenProps } from '#/core/navigation/routes';
import { ChoiceScreen } from './ChoiceScreen';

/** The screen of `OPTION_LIST`: options of any kind, as the route's parameters describe them. */
export const OptionPicker = ({ navigation, route }: ScreenProps<'OptionList'>) => {
  const { selected = [], mapSearchResults, onPress, onConfirm, ...rest } = route.params;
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
          // A second press while the screen is leaving would hand everything over twice.
          if (!navigation.isFocused()) {
            return;
          }
          // First, because `onConfirm` may open the next screen, which then stands on the caller.
          navigation.goBack();
          onConfirm(options);
        })
      }
    />
  );
};
