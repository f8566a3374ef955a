import { InformedConsentAPI } from '#/data/consent/InformedConsentAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { usePrivacyRecord } from './usePrivacyRecord';

const { find, register, revoke } = InformedConsentAPI;

/** Whether the patient lets her caregivers exchange her health data. */
export function useInformedConsent(patientResourceId?: string) {
  const { item, state, change } = usePrivacyRecord({
    patientResourceId,
    find,
    errorKey: ErrorMessageKey.GET_CONSENT,
  });
  const send = (call: typeof register, cardNumber: string) => async (patientId: string) => {
    const consent = await call(patientId, cardNumber);
    return { isKnown: Boolean(consent), item: consent };
  };
  return {
    ...state,
    informedConsent: item,
    register: (cardNumber: string) =>
      change({ kind: 'register', send: send(register, cardNumber), errorKey: ErrorMessageKey.REGISTER_CONSENT }),
    revoke: (cardNumber: string) =>
      change({ kind: 'revoke', send: send(revoke, cardNumber), errorKey: ErrorMessageKey.REVOKE_INFORMED_CONSENT }),
  };
}
