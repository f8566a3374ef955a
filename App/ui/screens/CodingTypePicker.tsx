/*
 * Adapts the parameters of the route to `ChoiceScreen` and reports the result through the
 * callbacks that came with them. A single choice, a typed text and a cleared text all arrive at
 * `onPress`: as a coding, as a coding with only a `display`, and as undefined.
 */
import type { ScreenProps } from '#/core/navigation/routes';
import type { CodingType } from '#/foundation/records/CodingType';
import { useLeave } from '#/ui/components/useLeave';
import { ChoiceScreen } from './ChoiceScreen';

/** Compares the texts of codings that the nurse typed herself, because they have no code. */
const isSameCoding = (one: CodingType, other: CodingType): boolean =>
  one.code || other.code ? one.code === other.code : one.display === other.display;

/** The screen `CODING_TYPE_LIST`: a choice of codings. */
export const CodingTypePicker = ({ route }: ScreenProps<'CodingTypeList'>) => {
  const leave = useLeave();
  const { selected = [], freeText, onPress, onConfirm, ...params } = route.params;
  return (
    <ChoiceScreen
      {...params}
      translateItems={false}
      selection={{ options: selected, texts: [] }}
      getText={coding => coding.display?.trimStart() ?? ''}
      isSame={isSameCoding}
      onChoose={coding => onPress?.(coding)}
      onFreeText={display => onPress?.(display === undefined ? undefined : { display })}
      createOption={freeText ? display => ({ display }) : undefined}
      onConfirm={
        onConfirm &&
        (codings => {
          // `ChoiceScreen` leaves the closing to this callback. The second press of a double tap
          // gets false here, so the codings are handed over once.
          if (leave()) {
            onConfirm(codings);
          }
        })
      }
    />
  );
};
