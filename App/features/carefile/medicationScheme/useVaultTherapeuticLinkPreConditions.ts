import { useTranslation } from 'react-i18next';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserProfile } from '#/core/user/userSelectors';
import { Hub } from '#/foundation/codes/Hub';
import { useEhealthTherapeuticLink } from '#/features/consents/useEhealthTherapeuticLink';
import { useHubsTherapeuticLink } from '#/features/consents/useHubsTherapeuticLink';

/** Hubs that accept a therapeutic link in the national network. */
const HUBS_WITH_EHEALTH_LINK: readonly (Hub | undefined)[] = [Hub.COZO, Hub.VZNKUL];

/**
 * Returns the translated reason why the nurse can't open the patient's vault, or an empty text. A link that could not
 * be loaded doesn't count as missing.
 */
export function useVaultTherapeuticLinkPreConditions(patientResourceId: string): string | undefined {
  const { t } = useTranslation();
  const profile = useAppSelector(selectUserProfile);
  const acceptsEhealthLink = HUBS_WITH_EHEALTH_LINK.includes(profile?.hub);
  const ehealth = useEhealthTherapeuticLink(acceptsEhealthLink ? patientResourceId : undefined);
  const hubs = useHubsTherapeuticLink(patientResourceId);

  if (!profile) {
    return undefined;
  }
  if (!profile.hub) {
    return t('privacy.preconditions.missingHubConfig');
  }
  const isMissing =
    // Without a certificate, the nurse can't have a link.
    !profile.personalCertificate ||
    (hubs.isKnown &&
      !hubs.hubsTherapeuticLink &&
      (!acceptsEhealthLink || (ehealth.isKnown && !ehealth.eHealthTherapeuticLink)));
  return isMissing ? t('privacy.preconditions.missingTherapeuticLink') : '';
}
