/*
 * Wraps the masked text field for entering a card number: it fixes the mask and lets the document
 * type choose the keyboard and the validation. Caller props are spread before these settings, so a
 * caller can replace the label but not the mask.
 */
import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';

import { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { CardNumberValidator } from '#/foundation/util/CardNumberValidator';
import { TextInputMaskField } from '#/ui/forms/TextInputMaskField';

interface Props extends Omit<ComponentProps<typeof TextInputMaskField>, 'mask' | 'keyboardType' | 'validateValue'> {
  /** Determines which numbers are valid. Default: those of any card. */
  documentType?: IdentityDocumentType;
}

/**
 * Fifteen slots, each for a letter or digit in either case.
 */
const MASK = Array.from({ length: 15 }, () => /[a-z\d]/i);

export const CardNumberInputField = ({ documentType, ...props }: Props) => (
  <TextInputMaskField
    aria-label={useTranslation().t('idManualInputScreen.cardNumber')}
    {...props}
    mask={MASK}
    placeholderFillCharacter=""
    // The other cards may have letters in their number.
    keyboardType={documentType === IdentityDocumentType.EID_CARD ? 'number-pad' : 'default'}
    validateValue={cardNumber => CardNumberValidator.getCardNumberValidationError(cardNumber, documentType)}
  />
);
