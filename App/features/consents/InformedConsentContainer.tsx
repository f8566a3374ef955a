import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { ScreenProps } from '#/core/navigation/routes';
import { CardNumberValidator } from '#/foundation/util/CardNumberValidator';
import { TestIds } from '#/ui/testIds/TestIds';
import { ConfirmationForm } from './ConfirmationForm';
import { ConsentPage, type ConfirmationProps } from './ConsentPage';

const ids = TestIds.informedConsent;

const InformedConsentConfirmation = ({
  patient,
  type,
  texts,
  refusedCardNumber = '',
  onConfirm,
  ...approval
}: ConfirmationProps<string>) => {
  const { t } = useTranslation();
  const [cardNumber, setCardNumber] = useState(refusedCardNumber);
  return (
    <ConfirmationForm
      {...approval}
      patient={patient}
      texts={texts}
      submit={t(
        `privacy.informedConsent.${type === 'REGISTER' ? 'registerConfirmation' : 'revokeConfirmation'}.submit`,
      )}
      cardNumber={cardNumber}
      onCardNumber={setCardNumber}
      canConfirm={CardNumberValidator.isValidGenericCardNumber(cardNumber)}
      onConfirm={() => onConfirm(cardNumber)}
      testIds={ids}
    />
  );
};

/** Registers or revokes, with the patient present, her consent to the exchange of her data. */
export const InformedConsentContainer = ({ route }: ScreenProps<'InformedConsent'>) => (
  <ConsentPage params={route.params} subject="informedConsent" testIds={ids} Form={InformedConsentConfirmation} />
);
