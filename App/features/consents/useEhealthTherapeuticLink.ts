import { EhealthTherapeuticLinkAPI, type TherapeuticLinkProof } from '#/data/consent/therapeuticLinks';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { usePrivacyRecord } from './usePrivacyRecord';

/** The nurse's link with the patient in the national network. */
export function useEhealthTherapeuticLink(patientResourceId?: string) {
  const { item, state, change } = usePrivacyRecord({
    patientResourceId,
    find: EhealthTherapeuticLinkAPI.find,
    errorKey: ErrorMessageKey.GET_E_HEALTH_THERAPEUTIC_LINK,
  });
  return {
    ...state,
    eHealthTherapeuticLink: item,
    register: (cardNumber: string) =>
      change({
        kind: 'register',
        send: async patientId => {
          const link = await EhealthTherapeuticLinkAPI.register(patientId, cardNumber);
          return { isKnown: Boolean(link), item: link };
        },
        errorKey: ErrorMessageKey.REGISTER_THERAPEUTIC_LINK,
      }),
    revoke: (proof: TherapeuticLinkProof) =>
      change({
        kind: 'revoke',
        send: async patientId => {
          await EhealthTherapeuticLinkAPI.revoke(patientId, proof);
          return { isKnown: true };
        },
        errorKey: ErrorMessageKey.REVOKE_THERAPEUTIC_LINK,
      }),
  };
}
