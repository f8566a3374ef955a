import type { ScreenProps } from '#/core/navigation/routes';
import { useLeave } from '#/ui/components/useLeave';
import { ChoiceScreen } from './ChoiceScreen';

/** The screen `OPTION_LIST`: a choice of any kind of options. */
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
          // Closed first, because `onConfirm` may open another screen, which must come on top of the caller.
          if (leave()) {
            onConfirm(options);
          }
        })
      }
    />
  );
};
