import { useRef, useState, type ComponentType } from 'react';
import { useTranslation } from 'react-i18next';

import type { PatientConsent } from '#/core/navigation/routes';
import { usePatient } from '#/data/patient/usePatient';
import { whileSaving } from '#/foundation/feedback/saving';
import type { Patient } from '#/foundation/records/Patient';
import { PatientPage } from '#/ui/components/PatientPage';
import { useLeave } from '#/ui/components/useLeave';
import { useFormGuard } from '#/ui/forms/useFormGuard';
import { IcTrInformation, type InformationTexts } from './IcTrInformation';

export interface Approval {
  isApproved: boolean;
  onApprove: (isApproved: boolean) => void;
}

export interface ConfirmationProps<Confirmation> extends Approval {
  patient: Patient;
  type: PatientConsent['type'];
  /** The prefix of its translation keys. */
  texts: InformationTexts;
  /** The card number of the last attempt, if it was refused. */
  refusedCardNumber?: string;
  onConfirm: (confirmation: Confirmation) => void;
}

interface Props<Confirmation> {
  params: PatientConsent & { onConfirm: (confirmation: Confirmation) => Promise<unknown> };
  subject: 'informedConsent' | 'therapeuticRelationConsent';
  testIds: { CONTENT: string; SHOW_NEXT: string };
  /** Shown after the nurse has gone through the information. */
  Form: ComponentType<ConfirmationProps<Confirmation>>;
}

/** Shows what to tell the patient, and then the form to confirm it. The previous screen sends the confirmation. */
export const ConsentPage = <Confirmation,>({ params, subject, testIds, Form }: Props<Confirmation>) => {
  const { patientId, type, refusedCardNumber, onConfirm } = params;
  const { t } = useTranslation();
  const leave = useLeave();
  const patient = usePatient(patientId);
  const [isInformed, setIsInformed] = useState(false);
  const [isApproved, onApprove] = useState(false);
  const isConfirmed = useRef(false);
  // Nothing can be entered before the patient has agreed.
  const goBack = useFormGuard(() => isApproved, leave);
  if (!patient) {
    return null;
  }

  const texts = `privacy.${subject}.${type === 'REGISTER' ? 'registerConfirmation' : 'revokeConfirmation'}` as const;
  const confirmOnce = (confirmation: Confirmation) => {
    if (!isConfirmed.current) {
      isConfirmed.current = true;
      void whileSaving(() => onConfirm(confirmation));
      leave();
    }
  };
  return (
    <PatientPage patientResourceId={patientId} title={t(`${texts}.title`)} onBack={goBack}>
      {isInformed ? (
        <Form {...{ patient, type, texts, refusedCardNumber, isApproved, onApprove }} onConfirm={confirmOnce} />
      ) : (
        <IcTrInformation texts={texts} testIds={testIds} onContinue={() => setIsInformed(true)} />
      )}
    </PatientPage>
  );
};
