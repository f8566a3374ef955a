/*
 * Shows a care provider's number in groups separated by slashes, and validates it together with
 * the numbers of colleagues. The parent owns the value, so a change shows up only after it passes
 * the new digits back in.
 */
import type { ComponentRef, Ref } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextInput } from 'react-native';

import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import { NihiiUtil } from '#/foundation/util/NihiiUtil';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { TextInputMaskField } from '#/ui/forms/TextInputMaskField';
import { TestIds } from '#/ui/testIds/TestIds';

/**
 * Makes one pattern per position, as each entry of the mask stands for a single character.
 */
const digits = (count: number): RegExp[] => Array.from({ length: count }, () => /\d/);
/**
 * Eleven digits in groups of 1, 5, 2 and 3, so `12345678901` appears as `1/23456/78/901`. The
 * placeholder below has the same grouping and must change along with it.
 */
const MASK = [...digits(1), '/', ...digits(5), '/', ...digits(2), '/', ...digits(3)];

interface Props {
  /** Digits only. */
  riziv?: string;
  onChangeText: (digits: string) => void;
  /** Colleagues, whose numbers are refused. */
  practitionerRoles: readonly PractitionerRole[];
  /**
   * Gives the parent access to the text input itself, for instance to move the focus to it.
   */
  inputRef?: Ref<ComponentRef<typeof TextInput>>;
  onSubmitEditing?: () => void;
}

/** The number that the health insurance gives to a care provider. */
export const RizivInputField = ({ riziv, practitionerRoles, onChangeText, inputRef, onSubmitEditing }: Props) => {
  const { t } = useTranslation();
  const label = t('contactPersonFormScreen.riziv.label');
  return (
    <InputWithLabel label={label} required>
      <TextInputMaskField
        testID={TestIds.rizivInputField.TEXT_INPUT}
        aria-label={label}
        inputRef={inputRef}
        mask={MASK}
        placeholder="_/_____/__/___"
        keyboardType="number-pad"
        returnKeyType="next"
        submitBehavior="submit"
        value={riziv}
        onValueChange={onChangeText}
        showValidationIconWhenEmpty
        validateValue={number => NihiiUtil.validateNihii(number, practitionerRoles)}
        onSubmitEditing={onSubmitEditing}
      />
    </InputWithLabel>
  );
};
