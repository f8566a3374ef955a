import type { ScreenProps } from '#/core/navigation/routes';
import { useLeave } from '#/ui/components/useLeave';
import { ChoiceScreen } from './ChoiceScreen';

/** The screen of `OPTION_LIST`: options of any kind, as the route's parameters describe them. */
export const OptionPicker = ({ route }: ScreenProps<'OptionList'>) => {
  const leave = useLeave();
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
          // First, because `onConfirm` may open the next screen, which then stands on the caller.
          if (leave()) {
            onConfirm(options);
          }
        })
      }
    />
  );
};
