import { DISPLAY_HUBS_TR } from '#/core/accessRights/accessRightLists';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserProfile } from '#/core/user/userSelectors';
import { HubsTherapeuticLinkAPI, type TherapeuticLinkProof } from '#/data/consent/therapeuticLinks';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { usePrivacyRecord } from './usePrivacyRecord';

/** The nurse's link with the patient in her regional hub, for nurses who have one. */
export function useHubsTherapeuticLink(patientResourceId?: string) {
  const profile = useAppSelector(selectUserProfile);
  const isAvailable = Boolean(profile?.hub && profile.personalCertificate);
  const { item, state, change } = usePrivacyRecord({
    patientResourceId,
    find: HubsTherapeuticLinkAPI.find,
    errorKey: ErrorMessageKey.GET_HUBS_THERAPEUTIC_LINK,
    checkList: DISPLAY_HUBS_TR,
    isAvailable,
  });
  /** The hub's answer doesn't contain the link, so it is loaded again. */
  const changeAndReload = async (
    kind: 'register' | 'revoke',
    send: (id: string) => Promise<unknown>,
    errorKey: string,
  ) =>
    isAvailable &&
    change({
      kind,
      send: async patientId => {
        await send(patientId);
        return { isKnown: false };
      },
      errorKey,
    });
  return {
    ...state,
    hubsTherapeuticLink: item,
    register: (cardNumber: string) =>
      changeAndReload(
        'register',
        patientId => HubsTherapeuticLinkAPI.register(patientId, cardNumber),
        ErrorMessageKey.REGISTER_HUB_THERAPEUTIC_LINK,
      ),
    revoke: (proof: TherapeuticLinkProof) =>
      changeAndReload(
        'revoke',
        patientId => HubsTherapeuticLinkAPI.revoke(patientId, proof),
        ErrorMessageKey.REVOKE_THERAPEUTIC_LINK,
      ),
  };
}
