/*
 * Wraps the masked text field for an ssin and validates it with SsinUtil. The fixed settings
 * follow the spread, so callers can't override them.
 */
import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';

import { SsinUtil } from '#/foundation/util/SsinUtil';
import { TextInputMaskField } from '#/ui/forms/TextInputMaskField';
import { TestIds } from '#/ui/testIds/TestIds';

interface Props extends Pick<
  ComponentProps<typeof TextInputMaskField>,
  'inputRef' | 'editable' | 'onSubmitEditing' | 'autoFocus'
> {
  ssin?: string;
  /** Receives the digits only. */
  onSsinChange: (ssin: string) => void;
}

const DIGIT = /\d/;
/**
 * Each underscore becomes a digit slot and the hyphens stay literal, so 12345678901 reads as
 * 123456-789-01.
 */
const MASK = Array.from('______-___-__', character => (character === '_' ? DIGIT : character));

export const SsinInputField = ({ ssin, onSsinChange, ...props }: Props) => (
  <TextInputMaskField
    aria-label={useTranslation().t('idManualInputScreen.ssin')}
    {...props}
    testID={TestIds.ssinInputField.INPUT}
    mask={MASK}
    keyboardType="number-pad"
    value={ssin}
    onValueChange={onSsinChange}
    validateValue={SsinUtil.validateSsin}
  />
);
