import { useIsFocused, useNavigation } from '@react-navigation/native';
import equal from 'fast-deep-equal/es6';
import { useEffect, useRef } from 'react';
import { useWatch } from 'react-hook-form';

import { CREATE_HUBS_TR, CREATE_PRIVACY } from '#/core/accessRights/accessRightLists';
import { Screens } from '#/core/navigation/Screens';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserProfile } from '#/core/user/userSelectors';
import { selectVisit } from '#/data/workList/workListSelectors';
import { isConsentGranted } from '#/foundation/codes/ConsentStatus';
import type { IdentityValidation } from '#/foundation/records/IdentityValidation';
import type { Patient } from '#/foundation/records/Patient';
import { IdentityValidationUtil } from '#/foundation/util/IdentityValidationUtil';
import { useHasAccess } from '#/features/context/useHasAccess';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { useIsSaving } from '#/ui/components/useIsSaving';
import { useEhealthTherapeuticLink } from './useEhealthTherapeuticLink';
import { useHubsTherapeuticLink } from './useHubsTherapeuticLink';
import { useInformedConsent } from './useInformedConsent';

/** Registers a missing link once for each reading of the card, even if that fails. */
const useRegistration = (
  isMissing: boolean,
  reading: IdentityValidation | undefined,
  register: (cardNumber: string) => Promise<unknown>,
) => {
  const attempted = useRef<IdentityValidation>(undefined);
  useEffect(() => {
    if (isMissing && reading?.documentSerialNumber && !equal(attempted.current, reading)) {
      attempted.current = reading;
      void register(reading.documentSerialNumber);
    }
  });
};

/**
 * After the patient's card was read in a visit, asks for her consent if it is missing. Once she has given it, registers
 * the nurse's missing therapeutic links. Must be called inside the visit form.
 */
export function useVisitAutomaticTherapeuticRelation(visitResourceId: string) {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const canPerformOnline = useCanPerformOnline();
  // While the visit is being saved, the question would close with it.
  const isSaving = useIsSaving();
  const mayCreate = useHasAccess(CREATE_PRIVACY);
  const mayLinkHubs = useHasAccess(CREATE_HUBS_TR);
  const hasCertificate = Boolean(useAppSelector(selectUserProfile)?.personalCertificate);
  const stored = useAppSelector(state => selectVisit(state, { visitResourceId }));
  const [patient, validation] = useWatch({ name: ['patient', 'identityValidation'] }) as [
    Patient,
    IdentityValidation | undefined,
  ];
  const isNewReading =
    hasCertificate &&
    stored !== undefined &&
    IdentityValidationUtil.isChipRead(validation) &&
    !equal(validation, stored.identityValidation);
  const reading = isNewReading ? validation : undefined;
  // Undefined until the card is read, so that the hooks below send no requests before.
  const patientId = reading && patient.resourceId;
  const consent = useInformedConsent(patientId);
  const ehealth = useEhealthTherapeuticLink(patientId);
  const hubs = useHubsTherapeuticLink(patientId);
  /** Asks only once while the visit is open, unless the registration has ended and the consent is still missing. */
  const isAsked = useRef(false);
  const refusedCardNumber = useRef<string>(undefined);

  const canCreate = isFocused && !isSaving && canPerformOnline && mayCreate;
  const isGranted = isConsentGranted(consent.informedConsent?.status);
  const isConsentMissing = Boolean(patientId) && canCreate && consent.isKnown && !isGranted;
  useEffect(() => {
    if (patientId && isConsentMissing && !isAsked.current) {
      isAsked.current = true;
      navigation.navigate(Screens.INFORMED_CONSENT, {
        patientId,
        type: 'REGISTER',
        refusedCardNumber: refusedCardNumber.current,
        onConfirm: cardNumber =>
          consent.register(cardNumber).then(isDone => {
            refusedCardNumber.current = isDone ? undefined : cardNumber;
            isAsked.current = false;
          }),
      });
    }
  });

  const canLink = canCreate && consent.isKnown && isGranted;
  useRegistration(canLink && ehealth.isKnown && !ehealth.eHealthTherapeuticLink, reading, ehealth.register);
  useRegistration(canLink && hubs.isKnown && !hubs.hubsTherapeuticLink && mayLinkHubs, reading, hubs.register);
}
