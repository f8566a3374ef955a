import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { ScreenProps } from '#/core/navigation/routes';
import { usePatient } from '#/data/patient/usePatient';
import type { Patient } from '#/foundation/records/Patient';
import { CardNumberValidator } from '#/foundation/util/CardNumberValidator';
import { useLeave } from '#/ui/components/useLeave';
import { TestIds } from '#/ui/testIds/TestIds';
import { canGoWithoutCard } from './canGoWithoutCard';
import { CardNumberFields } from './CardNumberFields';
import { ConfirmationForm } from './ConfirmationForm';
import { ConsentPage } from './ConsentPage';
import { useConfirmOnce } from './useConfirmOnce';
import { usePatientCard } from './usePatientCard';

const ids = TestIds.informedConsent;

interface Props {
  patient: Patient;
  texts: 'privacy.informedConsent.registerConfirmation' | 'privacy.informedConsent.revokeConfirmation';
  onConfirm: (cardNumber: string) => void;
}

const InformedConsentConfirmation = ({ patient, texts, onConfirm }: Props) => {
  const { t } = useTranslation();
  const [isApproved, setIsApproved] = useState(false);
  const [cardNumber, setCardNumber] = useState('');
  const card = usePatientCard({ patient, isAwaited: isApproved, onCardNumber: setCardNumber });
  return (
    <ConfirmationForm
      approval={t(`${texts}.approval`)}
      isApproved={isApproved}
      onApprove={setIsApproved}
      submit={t(`${texts}.submit`)}
      canConfirm={canGoWithoutCard(patient) || CardNumberValidator.isValidGenericCardNumber(cardNumber)}
      onConfirm={() => onConfirm(cardNumber)}
      testIds={ids}
    >
      <CardNumberFields
        cardNumber={cardNumber}
        onChange={setCardNumber}
        disabled={!isApproved}
        card={card}
        testIds={ids}
      />
      {card.renderLoading()}
    </ConfirmationForm>
  );
};

/** Registers or revokes, with the patient present, her consent to the exchange of her data. */
export const InformedConsentContainer = ({ route }: ScreenProps<'InformedConsent'>) => {
  const { patientId, type, onConfirm } = route.params;
  const { t } = useTranslation();
  const leave = useLeave();
  const confirm = useConfirmOnce(onConfirm);
  const patient = usePatient(patientId);
  const texts =
    `privacy.informedConsent.${type === 'REGISTER' ? 'registerConfirmation' : 'revokeConfirmation'}` as const;
  return (
    patient && (
      <ConsentPage
        patientResourceId={patientId}
        texts={texts}
        title={t(`${texts}.title`)}
        onCancel={() => leave()}
        testIds={ids}
      >
        <InformedConsentConfirmation patient={patient} texts={texts} onConfirm={confirm} />
      </ConsentPage>
    )
  );
};
