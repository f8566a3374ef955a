import { useCallback, useContext } from 'react';
import { useTranslation } from 'react-i18next';
import { DISPLAY_PRIVACY } from '#/core/accessRights/accessRightLists';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserProfile } from '#/core/user/userSelectors';
import { EhealthTherapeuticLinkAPI, HubsTherapeuticLinkAPI } from '#/data/consent/therapeuticLinks';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { Hub } from '#/foundation/codes/Hub';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { PatientContext } from '#/features/context/PatientContext';

/** Those that are content with a link in the national network. */
const HUBS_WITH_EHEALTH_LINK: readonly (Hub | undefined)[] = [Hub.COZO, Hub.VZNKUL];

/**
 * What keeps the nurse from the patient's vault, in her language; an empty text when nothing is known to. Links that
 * could not be read don't count as missing.
 */
export function useVaultTherapeuticLinkPreConditions(patientResourceId: string): string | undefined {
  const { t } = useTranslation();
  const profile = useAppSelector(selectUserProfile);
  const hasSsin = isNotBlank(useAppSelector(state => selectPatientById(state, patientResourceId))?.ssin);
  const { accessRights } = useContext(PatientContext);
  const canRead =
    hasSsin && Boolean(profile?.personalCertificate) && AccessRightUtil.hasAccess(accessRights, DISPLAY_PRIVACY);

  const findEhealthLink = useCallback(
    (signal: AbortSignal) => EhealthTherapeuticLinkAPI.find(patientResourceId, signal),
    [patientResourceId],
  );
  const findHubsLink = useCallback(
    (signal: AbortSignal) => HubsTherapeuticLinkAPI.find(patientResourceId, signal),
    [patientResourceId],
  );
  const acceptsEhealthLink = HUBS_WITH_EHEALTH_LINK.includes(profile?.hub);
  const ehealthLink = useFocusedLoad(canRead && acceptsEhealthLink ? findEhealthLink : undefined);
  const hubsLink = useFocusedLoad(canRead && profile?.hub ? findHubsLink : undefined);

  if (!profile) {
    return undefined;
  }
  if (!profile.hub) {
    return t('privacy.preconditions.missingHubConfig');
  }
  const isMissing = hubsLink.status === 'empty' && (!acceptsEhealthLink || ehealthLink.status === 'empty');
  return isMissing ? t('privacy.preconditions.missingTherapeuticLink') : '';
}
