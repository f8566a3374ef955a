import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

import { Screens } from '#/core/navigation/Screens';
import type { BristolOptionListParams } from '#/core/navigation/pickerParameters';
import { useAppSelector } from '#/core/store/hooks';
import { selectSavedObservation } from '#/data/observation/observationSelectors';
import { BRISTOL_CODE } from '#/foundation/codes/observationCodes';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { Observation } from '#/foundation/records/Observation';
import type { ObservationPossibleValue, ObservationSetEntry } from '#/foundation/records/ObservationSetEntry';
import type { ObservationSetFormEntry } from '#/foundation/records/ObservationSetFormEntry';
import { ObservationFormatter } from '#/foundation/util/ObservationFormatter';
import { isBlank } from '#/foundation/util/TextUtil';
import { useAfterRender } from '#/ui/components/useAfterRender';
import { OptionsInputField } from '#/ui/forms/OptionsInputField';
import { TextInputField } from '#/ui/forms/TextInputField';
import { TestIds } from '#/ui/testIds/TestIds';
import { readDecimal } from './readDecimal';

const { INTEGER_INPUT, TEXT_INPUT, SELECT } = TestIds.observationValueForm;

interface Props {
  patientResourceId: string;
  observationSetTemplateEntry: ObservationSetEntry;
  observation: Observation;
  /** Called for the nurse's own changes only. */
  onChangeObservation: (observation: Observation) => void;
  /** Shown while there is no value. */
  calculatedValue?: number;
  /** Gives the field the focus. */
  isActiveSection?: boolean;
  /** Called when a text field gets the focus. */
  onFocus?: () => void;
  /** Called by the keyboard's "next" key. Without it, that key closes the keyboard. */
  onNext?: () => void;
  error?: string;
  inputStyle?: StyleProp<TextStyle>;
}

const TypedValueField = ({
  observationSetTemplateEntry: { valueType, calculated = false, shortDescription, description },
  observation,
  onChangeObservation,
  calculatedValue,
  isActiveSection,
  onFocus,
  onNext,
  error,
  inputStyle,
}: Props) => {
  const [typed, setTyped] = useState<string>();
  const saved = useAppSelector(state => selectSavedObservation(state, observation));
  const isText = valueType === 'TEXT';
  const value = ObservationFormatter.formatValue(observation);

  const change = (text: string) => {
    setTyped(text);
    onChangeObservation({
      ...observation,
      value: isText
        ? { valueString: text }
        : { ...observation.value, valueQuantity: { ...observation.value?.valueQuantity, value: readDecimal(text) } },
    });
  };
  // Restores an emptied value that is already saved: saving the form wouldn't delete it.
  const restoreEmptied = useAfterRender(() => {
    if (saved && isBlank(value) && !calculated) {
      onChangeObservation({ ...observation, value: saved.value });
      showErrorMessage({ errorKey: ErrorMessageKey.STORED_WOUND_VALUE_EMPTIED });
    }
  }, false);
  const leave = () => {
    // From now on the field shows the parsed value.
    setTyped(undefined);
    restoreEmptied();
  };

  return (
    <TextInputField
      testID={isText ? TEXT_INPUT : INTEGER_INPUT}
      aria-label={shortDescription || description}
      keyboardType={isText ? 'default' : 'numeric'}
      multiline={isText}
      autoFocus={isActiveSection}
      returnKeyType={onNext ? 'next' : 'done'}
      blurOnSubmit={!isText && !onNext}
      editable={!calculated}
      value={typed ?? (value || calculatedValue?.toString())}
      onChangeText={change}
      onFocus={onFocus}
      onBlur={leave}
      onSubmitEditing={onNext}
      error={error}
      inputStyle={inputStyle}
    />
  );
};

const byCode = (a: ObservationPossibleValue, b: ObservationPossibleValue): number =>
  Number(a.code) - Number(b.code) || Number(a.code > b.code) - Number(a.code < b.code);

const ChosenValueField = ({
  patientResourceId,
  observationSetTemplateEntry: { code, possibleValues = [], shortDescription, description },
  observation,
  onChangeObservation,
  error,
  inputStyle,
}: Props) => {
  const navigation = useNavigation();
  const isSaved = useAppSelector(state => Boolean(selectSavedObservation(state, observation)));
  const list = [...possibleValues].sort(byCode);
  const display = ObservationFormatter.formatValue(observation);
  const mapSearchResults = ({ description }: ObservationPossibleValue) => description;

  const choose = (option?: ObservationPossibleValue) => {
    // Without a choice it stays, though empty: a remark beside it would otherwise count as the value.
    const valueCode = { ...observation.value?.valueCode, code: option?.code, display: option?.description };
    onChangeObservation({ ...observation, value: { ...observation.value, valueCode } });
  };
  const openBristolList = () => {
    const params: BristolOptionListParams<ObservationPossibleValue> = {
      patientResourceId,
      list,
      selected: display,
      mapSearchResults,
      onPress: option => {
        choose(option);
        navigation.goBack();
      },
    };
    navigation.navigate(Screens.BRISTOL_OPTION_LIST, params);
  };

  return (
    <OptionsInputField
      testID={SELECT}
      label={shortDescription || description}
      list={list}
      mapSearchResults={mapSearchResults}
      value={display ? [display] : []}
      // Saving the form wouldn't delete a saved value.
      disableClearable={isSaved}
      marginTop={false}
      onPressField={code === BRISTOL_CODE ? openBristolList : undefined}
      onPressOptionItem={option => {
        if (typeof option !== 'string') {
          choose(option);
        }
      }}
      error={error}
      inputStyle={inputStyle}
    />
  );
};

const TYPED: unknown[] = ['INTEGER', 'FLOAT', 'TEXT'];
const isTyped = ({ valueType }: ObservationSetEntry): boolean => TYPED.includes(valueType);

/** Returns the next entry whose value is typed, not chosen or calculated. */
export const findNextTyped = (
  entries: readonly ObservationSetFormEntry[],
  position: number,
): ObservationSetEntry | undefined =>
  entries
    .slice(position + 1)
    .map(entry => entry.observationSetTemplateEntry)
    .find(entry => isTyped(entry) && !entry.calculated);

/** The input for one observation: a text field or a list, depending on its template. None for an unknown type. */
export const ObservationValueField = (props: Props) => {
  const { valueType, possibleValues = [] } = props.observationSetTemplateEntry;
  if (valueType === 'SELECT') {
    return possibleValues.length > 0 && <ChosenValueField {...props} />;
  }
  return isTyped(props.observationSetTemplateEntry) && <TypedValueField {...props} />;
};
