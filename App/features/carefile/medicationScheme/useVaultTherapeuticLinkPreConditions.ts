import { useTranslation } from 'react-i18next';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserProfile } from '#/core/user/userSelectors';
import { Hub } from '#/foundation/codes/Hub';
import { useEhealthTherapeuticLink } from '#/features/consents/useEhealthTherapeuticLink';
import { useHubsTherapeuticLink } from '#/features/consents/useHubsTherapeuticLink';

/** Those that are content with a link in the national network. */
const HUBS_WITH_EHEALTH_LINK: readonly (Hub | undefined)[] = [Hub.COZO, Hub.VZNKUL];

/**
 * What keeps the nurse from the patient's vault, in her language; an empty text when nothing is known to. Links that
 * could not be read don't count as missing.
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
    // Without a certificate she can't have any.
    !profile.personalCertificate ||
    (hubs.isKnown &&
      !hubs.hubsTherapeuticLink &&
      (!acceptsEhealthLink || (ehealth.isKnown && !ehealth.eHealthTherapeuticLink)));
  return isMissing ? t('privacy.preconditions.missingTherapeuticLink') : '';
}
