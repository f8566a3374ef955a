import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { ScreenProps } from '#/core/navigation/routes';
import type { TherapeuticLinkProof } from '#/data/consent/therapeuticLinks';
import { usePatient } from '#/data/patient/usePatient';
import { TherapeuticLinkManualReason } from '#/foundation/codes/TherapeuticLinkManualReason';
import type { Patient } from '#/foundation/records/Patient';
import { useLeave } from '#/ui/components/useLeave';
import { Dropdown } from '#/ui/forms/Dropdown';
import { TestIds } from '#/ui/testIds/TestIds';
import { canGoWithoutCard } from './canGoWithoutCard';
import { CardNumberFields } from './CardNumberFields';
import { ConfirmationForm } from './ConfirmationForm';
import { ConsentPage } from './ConsentPage';
import { useConfirmOnce } from './useConfirmOnce';
import { usePatientCard } from './usePatientCard';

const ids = TestIds.therapeuticRelation;

interface Props {
  patient: Patient;
  isRevocation: boolean;
  approval: string;
  onConfirm: (proof: TherapeuticLinkProof) => void;
}

const TherapeuticRelationConfirmation = ({ patient, isRevocation, approval, onConfirm }: Props) => {
  const { t } = useTranslation();
  const [isApproved, setIsApproved] = useState(false);
  const [proof, setProof] = useState<TherapeuticLinkProof>({
    supportCardNumber: '',
    reason: TherapeuticLinkManualReason.NO_CARD,
  });
  const card = usePatientCard({
    patient,
    isAwaited: isApproved,
    // A card that was read needs no reason.
    onCardNumber: supportCardNumber => setProof({ supportCardNumber }),
  });
  return (
    <ConfirmationForm
      approval={approval}
      isApproved={isApproved}
      onApprove={setIsApproved}
      submit={t(isRevocation ? 'privacy.revoke' : 'privacy.register')}
      canConfirm={isRevocation || canGoWithoutCard(patient) || proof.supportCardNumber !== ''}
      onConfirm={() => onConfirm(proof)}
      testIds={ids}
    >
      {!isRevocation && (
        <>
          <CardNumberFields
            cardNumber={proof.supportCardNumber}
            onChange={supportCardNumber => setProof({ ...proof, supportCardNumber })}
            disabled={!isApproved}
            card={card}
            testIds={ids}
          />
          <Dropdown
            testID={ids.REASON_FIELD}
            label="privacy.reason"
            items={Object.values(TherapeuticLinkManualReason).map(value => ({
              value,
              label: t(`privacy.therapeuticLink.revokeConfirmation.manualReason.${value}`),
            }))}
            value={proof.reason}
            onPress={reason => setProof({ ...proof, reason })}
          />
        </>
      )}
      {card.renderLoading()}
    </ConfirmationForm>
  );
};

/** Registers or revokes, with the patient present, the nurse's link with her in a health network. */
export const TherapeuticRelationConsentContainer = ({ route }: ScreenProps<'TherapeuticRelation'>) => {
  const { patientId, type, onConfirm } = route.params;
  const { t } = useTranslation();
  const leave = useLeave();
  const confirm = useConfirmOnce(onConfirm);
  const patient = usePatient(patientId);
  const isRevocation = type === 'REVOKE';
  const texts =
    `privacy.therapeuticRelationConsent.${isRevocation ? 'revokeConfirmation' : 'registerConfirmation'}` as const;
  return (
    patient && (
      <ConsentPage
        patientResourceId={patientId}
        texts={texts}
        title={t(`${texts}.title`)}
        onCancel={() => leave()}
        testIds={ids}
      >
        <TherapeuticRelationConfirmation
          patient={patient}
          isRevocation={isRevocation}
          approval={t(`${texts}.approval`)}
          onConfirm={confirm}
        />
      </ConsentPage>
    )
  );
};
