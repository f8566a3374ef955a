import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { StyleProp, ViewStyle } from 'react-native';

import { ChoiceFrame } from './ChoiceFrame';
import { SelectOptions, type SelectOptionsProps } from './SelectOptions';

export interface SelectInputFieldProps<Option> extends Pick<
  SelectOptionsProps<Option>,
  | 'label'
  | 'options'
  | 'multiSelect'
  | 'translateItems'
  | 'initialSearchText'
  | 'subTextStyle'
  | 'freeTextAllowed'
  | 'getDisplay'
  | 'getSubText'
  | 'getImage'
  | 'isLoading'
  | 'hasFailed'
> {
  /** The choice, or a text that the nurse typed. */
  value?: Option | readonly Option[] | string;
  placeholder?: string;
  disabled?: boolean;
  clearable?: boolean;
  /** Whether an option is listed first, above a separator. */
  hasPriority?: (option: Option) => boolean;
  /** Called with an option, with a list of options for `multiSelect`, or without a choice when the field is cleared. */
  onSelectionConfirmed: (choice?: Option | Option[]) => void;
  onFreeTextConfirmed?: (text?: string) => void;
  /** Also called without a text when the list opens or closes. It must then load the default options. */
  onSearch?: (text?: string) => void;
  error?: string;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A choice from a long or searchable list, which covers the whole screen. */
export const SelectInputField = <Option,>({
  value,
  options,
  placeholder,
  disabled = false,
  clearable = false,
  hasPriority = () => false,
  getDisplay,
  onSelectionConfirmed,
  onFreeTextConfirmed,
  onSearch,
  error,
  containerStyle,
  testID = '',
  label,
  ...listProps
}: SelectInputFieldProps<Option>) => {
  const { t } = useTranslation();
  const [isOpen, setIsOpen] = useState(false);
  // Where the options are texts too, a typed text is shown like an option.
  const isTyped = typeof value === 'string' && typeof options[0] !== 'string';
  const chosen = (value === undefined || isTyped ? [] : [value].flat()) as Option[];
  const first = options.filter(hasPriority);

  const toggle = (opens: boolean) => {
    onSearch?.();
    setIsOpen(opens);
  };

  return (
    <>
      <ChoiceFrame
        label={label}
        testID={testID}
        text={isTyped ? value : chosen.map(getDisplay).join(', ')}
        placeholder={placeholder}
        disabled={disabled}
        onPress={() => toggle(true)}
        onClear={clearable ? () => onSelectionConfirmed() : undefined}
        marginTop={false}
        error={error}
        containerStyle={containerStyle}
      />
      {isOpen && (
        <SelectOptions
          {...listProps}
          testID={`${testID}_modal`}
          label={label ?? t('selectItem')}
          options={[...first, ...options.filter(option => !hasPriority(option))]}
          priorityCount={first.length}
          initialSelected={chosen}
          getDisplay={getDisplay}
          onSearch={onSearch}
          onConfirm={choice => {
            onSelectionConfirmed(choice);
            toggle(false);
          }}
          onConfirmFreeText={text => {
            onFreeTextConfirmed?.(text);
            toggle(false);
          }}
          onBack={() => toggle(false)}
        />
      )}
    </>
  );
};
