import equal from 'fast-deep-equal/es6';
import { useEffect, useEffectEvent, useState } from 'react';

import { matches } from '#/foundation/util/TextUtil';
import { LabelledField } from './LabelledField';
import { SelectInputField, type SelectInputFieldProps } from './SelectInputField';
import { useFormField } from './useFormField';
import { useLatestSearch } from './useLatestSearch';

type Stored = string | object;

interface Props<Option> extends Omit<
  SelectInputFieldProps<Option>,
  | 'value'
  | 'options'
  | 'getDisplay'
  | 'onSelectionConfirmed'
  | 'onFreeTextConfirmed'
  | 'onSearch'
  | 'isLoading'
  | 'hasFailed'
  | 'error'
> {
  name: string;
  required?: boolean;
  /** The options, or a function that searches for them. Without a text, it must return all options. */
  options: readonly Option[] | ((text?: string) => Promise<readonly Option[]>);
  /** Returns what the form stores for an option. Default: the option itself. */
  getValue?: (option: Option) => Stored;
  getDisplay?: (option: Option) => string;
  /** Called with the stored value when the nurse makes a choice. */
  onChange?: (value?: Stored | Stored[]) => void;
}

/** A form field with a searchable list of options. */
export const SelectFormField = <Option extends Stored>({
  name,
  label,
  required,
  options: source,
  getValue = option => option,
  getDisplay = String,
  onChange,
  clearable = true,
  testID = '',
  ...props
}: Props<Option>) => {
  const { value, setValue, error } = useFormField<Stored | Stored[]>(name);
  const { options, isLoading, hasFailed, search } = useLatestSearch<Option>();
  // Needed to show the text of the choice when the list no longer contains it.
  const [lastChosen, setLastChosen] = useState<Option[]>([]);

  const findOptions = async (text?: string) =>
    typeof source === 'function' ? source(text) : source.filter(option => matches(getDisplay(option), text));
  /** A search without a match brings the full list back. */
  const find = (text?: string) =>
    void search(async () => {
      const found = await findOptions(text);
      return found.length === 0 && text ? findOptions() : found;
    });
  const loadAll = useEffectEvent(() => {
    // The search function may be a new one at every render, so it is only called again while there are no options.
    if (typeof source !== 'function' || options.length === 0) {
      find();
    }
  });
  useEffect(() => loadAll(), [source]);

  const findOption = (stored: Stored) =>
    [...lastChosen, ...options].find(option => equal(getValue(option), stored)) ?? (stored as Option);

  return (
    <LabelledField label={label} required={required}>
      <SelectInputField<Option>
        {...props}
        testID={testID}
        label={label}
        clearable={clearable}
        options={options}
        value={Array.isArray(value) ? value.map(findOption) : value && findOption(value)}
        getDisplay={getDisplay}
        isLoading={isLoading}
        hasFailed={hasFailed}
        onSearch={find}
        onFreeTextConfirmed={setValue}
        onSelectionConfirmed={choice => {
          setLastChosen(choice === undefined ? [] : ([choice].flat() as Option[]));
          const chosen = Array.isArray(choice) ? choice.map(getValue) : choice && getValue(choice);
          setValue(chosen);
          onChange?.(chosen);
        }}
        error={error}
      />
    </LabelledField>
  );
};
