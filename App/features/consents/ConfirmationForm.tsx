/*
 * Collects what is needed to confirm a consent: the approval, the card number and any extra fields
 * passed as children. The approval and the number are owned by the parents, come in as props and
 * go back through callbacks. The toggle has to come first, because until the patient's approval is
 * set the number can't be typed and the button stays disabled.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import type { Patient } from '#/foundation/records/Patient';
import { Button } from '#/ui/components/Button';
import { ButtonBar } from '#/ui/forms/ButtonBar';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { ToggleField } from '#/ui/forms/ToggleField';
import { canGoWithoutCard } from './canGoWithoutCard';
import { CardNumberFields } from './CardNumberFields';
import type { Approval } from './ConsentPage';
import type { InformationTexts } from './IcTrInformation';
import { usePatientCard } from './usePatientCard';

interface Props extends Approval {
  patient: Patient;
  texts: InformationTexts;
  submit: string;
  cardNumber: string;
  /**
   * The second argument tells where the number came from: true for a card that was read, false for
   * typing.
   */
  onCardNumber: (cardNumber: string, isRead: boolean) => void;
  /** False if the confirmation needs no card number. */
  asksForCard?: boolean;
  /** Whether the card number is valid. */
  canConfirm: boolean;
  /**
   * Gets no arguments, so the caller has to use the card number it already holds.
   */
  onConfirm: () => void;
  testIds: { TOGGLE_CONSENT: string; CARD_NUMBER_FIELD: string; EID_BUTTON: string; CONFIRM_BUTTON: string };
  children?: ReactNode;
}

/** The nurse confirms that the patient agrees, and enters the number of the patient's card. */
export const ConfirmationForm = ({
  patient,
  isApproved,
  onApprove,
  texts,
  submit,
  cardNumber,
  onCardNumber,
  asksForCard = true,
  canConfirm,
  onConfirm,
  testIds,
  children,
}: Props) => {
  const { t } = useTranslation();
  // Depends on the patient alone. Hiding the fields with asksForCard doesn't lift this
  // requirement, so the caller's canConfirm must then be true for a patient who can't go without a
  // card.
  const isCardRequired = !canGoWithoutCard(patient);
  // Called even if the card fields are hidden, since a hook can't be conditional. The approval is
  // passed as isAwaited, so the hook knows whether a card is expected.
  const card = usePatientCard({
    patient,
    isAwaited: isApproved,
    onCardNumber: number => onCardNumber(number, true),
  });
  // With approval given, a required card and an invalid number keep the button disabled. If the
  // patient can go without a card, canConfirm is ignored and the approval is enough.
  return (
    <>
      <FieldScrollView>
        <ToggleField
          testID={testIds.TOGGLE_CONSENT}
          label={t(`${texts}.approval`)}
          toggled={isApproved}
          onToggle={onApprove}
        />
        {asksForCard && (
          <CardNumberFields
            cardNumber={cardNumber}
            onChange={number => onCardNumber(number, false)}
            required={isCardRequired}
            disabled={!isApproved}
            card={card}
            testIds={testIds}
          />
        )}
        {children}
      </FieldScrollView>
      {card.renderLoading()}
      <ButtonBar>
        <Button
          testID={testIds.CONFIRM_BUTTON}
          title={submit}
          styleType="flexible"
          containerStyle={styles.button}
          disabled={!isApproved || (isCardRequired && !canConfirm)}
          // Offline, confirming would close the form and lose its input.
          unavailableOffline
          onPress={onConfirm}
        />
      </ButtonBar>
    </>
  );
};

const styles = StyleSheet.create({ button: { flex: 1 } });
