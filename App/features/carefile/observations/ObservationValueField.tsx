import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

import { Screens } from '#/core/navigation/Screens';
import type { BristolOptionListParams } from '#/core/navigation/pickerParameters';
import { useAppSelector } from '#/core/store/hooks';
import { selectSavedObservation } from '#/data/observation/observationSelectors';
import { BRISTOL_CODE } from '#/foundation/codes/observationCodes';
import type { Observation } from '#/foundation/records/Observation';
import type { ObservationPossibleValue, ObservationSetEntry } from '#/foundation/records/ObservationSetEntry';
import { ObservationFormatter } from '#/foundation/util/ObservationFormatter';
import { isBlank } from '#/foundation/util/TextUtil';
import { OptionsInputField } from '#/ui/forms/OptionsInputField';
import { TextInputField } from '#/ui/forms/TextInputField';
import { TestIds } from '#/ui/testIds/TestIds';
import { readDecimal } from './readDecimal';

const { INTEGER_INPUT, TEXT_INPUT, SELECT } = TestIds.observationValueForm;

interface Props {
  patientResourceId: string;
  observationSetTemplateEntry: ObservationSetEntry;
  observation: Observation;
  /** Only called for what the nurse does. */
  onChangeObservation: (observation: Observation) => void;
  /** Shown as long as there is no value. */
  calculatedValue?: number;
  /** Takes the focus as soon as it is true. */
  isActiveSection?: boolean;
  /** A field that is typed into has the focus now, however it came there. */
  onFocus?: () => void;
  /** What the keyboard leads to; without it, the keyboard closes. */
  onNext?: () => void;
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
  const leave = () => {
    // From now on the field shows what was understood.
    setTyped(undefined);
    // Saving nothing wouldn't delete what is saved.
    if (saved && typed !== undefined && isBlank(value) && !calculated) {
      onChangeObservation({ ...observation, value: saved.value });
    }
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
  inputStyle,
}: Props) => {
  const navigation = useNavigation();
  const list = [...possibleValues].sort(byCode);
  const display = ObservationFormatter.formatValue(observation);
  const mapSearchResults = ({ description }: ObservationPossibleValue) => description;

  const choose = (option: ObservationPossibleValue) => {
    const valueCode = { ...observation.value?.valueCode, code: option.code, display: option.description };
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
      disableClearable
      marginTop={false}
      onPressField={code === BRISTOL_CODE ? openBristolList : undefined}
      onPressOptionItem={option => {
        if (typeof option === 'object') {
          choose(option);
        }
      }}
      inputStyle={inputStyle}
    />
  );
};

/** Whether the keyboard enters it. */
export const isTyped = ({ valueType, calculated = false }: ObservationSetEntry): boolean =>
  valueType !== 'SELECT' && !calculated;

/** The value of one observation, asked for in the way that its template says. */
export const ObservationValueField = (props: Props) => {
  const { valueType, possibleValues = [] } = props.observationSetTemplateEntry;
  if (valueType === 'SELECT') {
    return possibleValues.length > 0 && <ChosenValueField {...props} />;
  }
  return valueType && <TypedValueField {...props} />;
};
