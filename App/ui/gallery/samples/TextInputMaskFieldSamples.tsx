/*
 * Shows a masked number input with validation and a disabled one. Both use the same state, so the
 * second follows what is typed in the first. The label repeats the value reported through
 * `onValueChange`.
 */
import { useState } from 'react';

import { SsinUtil } from '#/foundation/util/SsinUtil';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { TextInputMaskField } from '#/ui/forms/TextInputMaskField';

const DIGIT = /\d/;
/**
 * One entry for each position: 6 digits, a dash, 3 digits, a dash and 2 digits, so 13 entries for
 * a value of 11 digits.
 */
const SSIN_MASK = [...Array(6).fill(DIGIT), '-', ...Array(3).fill(DIGIT), '-', ...Array(2).fill(DIGIT)];

export const TextInputMaskFieldSamples = () => {
  const [ssin, setSsin] = useState('43021100157');
  return (
    <>
      <InputWithLabel label={`INSZ: ${ssin}`}>
        <TextInputMaskField
          testID="gallery.ssin"
          aria-label="INSZ"
          mask={SSIN_MASK}
          value={ssin}
          onValueChange={setSsin}
          validateValue={SsinUtil.validateSsin}
          placeholder="______-___-__"
          keyboardType="number-pad"
          showValidationIconWhenEmpty
        />
      </InputWithLabel>
      <InputWithLabel label="Disabled">
        <TextInputMaskField aria-label="Disabled" disabled mask={SSIN_MASK} value={ssin} onValueChange={setSsin} />
      </InputWithLabel>
    </>
  );
};
