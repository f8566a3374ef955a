import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { ScreenProps } from '#/core/navigation/routes';
import type { TherapeuticLinkProof } from '#/data/consent/therapeuticLinks';
import { TherapeuticLinkManualReason } from '#/foundation/codes/TherapeuticLinkManualReason';
import { Dropdown } from '#/ui/forms/Dropdown';
import { TestIds } from '#/ui/testIds/TestIds';
import { ConfirmationForm } from './ConfirmationForm';
import { ConsentPage, type ConfirmationProps } from './ConsentPage';

const ids = TestIds.therapeuticRelation;

const TherapeuticRelationConfirmation = ({
  patient,
  type,
  texts,
  refusedCardNumber = '',
  onConfirm,
  ...approval
}: ConfirmationProps<TherapeuticLinkProof>) => {
  const { t } = useTranslation();
  const isRevocation = type === 'REVOKE';
  const [proof, setProof] = useState<TherapeuticLinkProof>({
    supportCardNumber: isRevocation ? '' : refusedCardNumber,
    reason: TherapeuticLinkManualReason.NO_CARD,
  });
  return (
    <ConfirmationForm
      {...approval}
      patient={patient}
      texts={texts}
      submit={t(isRevocation ? 'privacy.revoke' : 'privacy.register')}
      asksForCard={!isRevocation}
      cardNumber={proof.supportCardNumber}
      // A reason is only needed for a typed number.
      onCardNumber={(supportCardNumber, isRead) =>
        setProof(present => (isRead ? { supportCardNumber } : { ...present, supportCardNumber }))
      }
      canConfirm={isRevocation || proof.supportCardNumber !== ''}
      onConfirm={() => onConfirm(proof)}
      testIds={ids}
    >
      {!isRevocation && (
        <Dropdown
          testID={ids.REASON_FIELD}
          label="privacy.reason"
          items={Object.values(TherapeuticLinkManualReason).map(value => ({
            value,
            label: t(`privacy.therapeuticLink.revokeConfirmation.manualReason.${value}`),
          }))}
          value={proof.reason}
          onPress={reason => setProof(present => ({ ...present, reason }))}
        />
      )}
    </ConfirmationForm>
  );
};

/** Registers or revokes, with the patient present, the nurse's link with her in a health network. */
export const TherapeuticRelationConsentContainer = ({ route }: ScreenProps<'TherapeuticRelation'>) => (
  <ConsentPage
    params={route.params}
    subject="therapeuticRelationConsent"
    testIds={ids}
    Form={TherapeuticRelationConfirmation}
  />
);
