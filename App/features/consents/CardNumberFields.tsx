/*
 * Offers two ways to enter one card number: an input and a button that reads the card. It keeps no
 * state. Typed text leaves through onChange, while a read number goes through the card hook of the
 * parent; both come back as the cardNumber prop.
 */
import { useTranslation } from 'react-i18next';

import { IconType } from '#/foundation/theme/IconType';
import { Button } from '#/ui/components/Button';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { CardNumberInputField } from '#/features/identity/CardNumberInputField';
import type { usePatientCard } from './usePatientCard';

interface Props {
  cardNumber: string;
  onChange: (cardNumber: string) => void;
  required: boolean;
  /**
   * Blocks only the typing. The button depends on canReadCard alone.
   */
  disabled: boolean;
  /**
   * Only the part that the button needs. The hook itself is called in the parent, which also
   * renders its loading state.
   */
  card: Pick<ReturnType<typeof usePatientCard>, 'readCard' | 'canReadCard'>;
  testIds: { CARD_NUMBER_FIELD: string; EID_BUTTON: string };
}

/** The number of the patient's card, typed or read. */
export const CardNumberFields = ({ cardNumber, onChange, required, disabled, card, testIds }: Props) => {
  const { t } = useTranslation();
  // Serves as the visible label and as the input's accessible name, so the two can't drift apart.
  const label = t('privacy.cardNumber');
  return (
    <>
      <InputWithLabel label={label} required={required}>
        <CardNumberInputField
          aria-label={label}
          testID={testIds.CARD_NUMBER_FIELD}
          value={cardNumber}
          onValueChange={onChange}
          disabled={disabled}
        />
      </InputWithLabel>
      <Button
        testID={testIds.EID_BUTTON}
        title={t('visitTabScreen.readEidButtonText')}
        iconRight={IconType.CARD_FULL}
        disabled={!card.canReadCard}
        onPress={card.readCard}
      />
    </>
  );
};
