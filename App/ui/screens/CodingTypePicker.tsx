import { useNavigation, useRoute } from '@react-navigation/native';

import type { CodingType } from '#/foundation/records/CodingType';
import { ChoiceScreen, type ChoiceParams } from './ChoiceScreen';

export interface CodingTypePickerParams extends ChoiceParams<CodingType> {
  selected?: readonly CodingType[];
  /** Shows an icon that makes a coding without code of the typed text. */
  freeText?: boolean;
  onPress?: (coding?: CodingType) => void;
  onConfirm?: (codings: CodingType[]) => void;
}

/** A coding that the nurse typed herself has no code. */
const isSameCoding = (one: CodingType, other: CodingType): boolean =>
  one.code || other.code ? one.code === other.code : one.display === other.display;

/** The screen of `CODING_TYPE_LIST`: codings of a value set. */
export const CodingTypePicker = () => {
  const navigation = useNavigation();
  const { selected = [], freeText, onPress, onConfirm, ...params } = useRoute().params as CodingTypePickerParams;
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
          onConfirm(codings);
          navigation.goBack();
        })
      }
    />
  );
};
