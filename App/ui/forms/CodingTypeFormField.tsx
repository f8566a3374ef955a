/*
 * Binds the shared coded-value field to a form value by name. The form stores a `CodeableConcept`,
 * while the list works with single codings, so the value is reduced to one coding on the way in
 * and converted back when the nurse chooses.
 */
import type { ComponentProps } from 'react';

import type { CodeableConcept } from '#/foundation/records/CodeableConcept';
import type { CodingType } from '#/foundation/records/CodingType';
import { CodingTypeUtil } from '#/foundation/util/CodingTypeUtil';
import { CodingTypeOptionsInputField } from './CodingTypeOptionsInputField';
import { LabelledField } from './LabelledField';
import { useFieldError, useFormField } from './useFormField';

/**
 * The omitted props are derived from the form's value here. `clearable` replaces
 * `disableClearable` and is off by default, whereas the inner field can be cleared unless told
 * otherwise.
 */
interface Props extends Omit<
  ComponentProps<typeof CodingTypeOptionsInputField>,
  'value' | 'text' | 'error' | 'searchQuery' | 'onPressField' | 'onPressOptionItem' | 'disableClearable'
> {
  name: string;
  required?: boolean;
  clearable?: boolean;
}

/** Returns the coding that the nurse chose. The others are its children. */
const findChosen = ({ code = [], codeText }: CodeableConcept): CodingType =>
  code.find(({ userSelected }) => userSelected) ?? code[0] ?? { display: codeText };

/** A form field with a coded value, chosen on the shared list screen. */
export const CodingTypeFormField = ({
  name,
  label,
  required,
  clearable = false,
  hasToSelect = true,
  ...props
}: Props) => {
  const { value, setValue, error } = useFormField<CodeableConcept>(name);
  // An error may also sit on the nested `codeText`. It is shown only if the field as a whole has
  // none.
  const textError = useFieldError(`${name}.codeText`);
  const chosen = value && findChosen(value);
  return (
    <LabelledField label={label} required={required}>
      <CodingTypeOptionsInputField
        {...props}
        label={label}
        text={value?.code?.[0]?.display ?? value?.codeText}
        value={chosen && [chosen]}
        searchQuery={chosen?.display ?? value?.codeText}
        hasToSelect={hasToSelect}
        disableClearable={!clearable}
        onPressOptionItem={coding => setValue(CodingTypeUtil.convertToCodeableConcept(coding))}
        error={error ?? textError}
      />
    </LabelledField>
  );
};
