import { useRef, type ComponentProps } from 'react';
import { useFormContext } from 'react-hook-form';

import { SsinUtil } from '#/foundation/util/SsinUtil';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { TextInputMaskField } from '#/ui/forms/TextInputMaskField';
import { useFormField } from '#/ui/forms/useFormField';
import { TestIds } from '#/ui/testIds/TestIds';

interface Props extends Omit<
  ComponentProps<typeof TextInputMaskField>,
  'mask' | 'value' | 'onValueChange' | 'validateValue' | 'error' | 'inputRef' | 'testID'
> {
  name: string;
  label?: string;
  required?: boolean;
}

const DIGIT = /\d/;
const MASK = Array.from('__.__.__-___.__', character => (character === '_' ? DIGIT : character));

/** The patient's national number. A valid one also fills in her gender and, if it contains it, her birth date. */
export const SsinFormField = ({ name, label, required, ...props }: Props) => {
  const { value = '', setValue, ref, error } = useFormField<string>(name);
  const form = useFormContext();
  const applied = useRef(value);

  const enter = (ssin: string) => {
    setValue(ssin);
    if (!SsinUtil.isValidSSIN(ssin) || ssin === applied.current) {
      return;
    }
    applied.current = ssin;
    form.setValue('gender', SsinUtil.getGenderFromSsin(ssin), { shouldDirty: true });
    const birthDate = SsinUtil.getBirthdateFromSsin(ssin);
    if (birthDate) {
      form.setValue('birthDate', birthDate, { shouldDirty: true });
    }
  };

  return (
    <InputWithLabel label={label} required={required}>
      <TextInputMaskField
        aria-label={label}
        placeholder="______-___-__"
        keyboardType="number-pad"
        {...props}
        inputRef={ref}
        testID={TestIds.ssinInputField.INPUT}
        mask={MASK}
        value={value}
        onValueChange={enter}
        error={error}
        errorTestID={TestIds.inputField.ERROR}
      />
    </InputWithLabel>
  );
};
