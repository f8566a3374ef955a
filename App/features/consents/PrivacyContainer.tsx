import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';

import {
  CREATE_HUBS_TR,
  CREATE_PRIVACY,
  DELETE_PRIVACY,
  DISPLAY_HUBS_TR,
  REVOKE_HUBS_TR,
} from '#/core/accessRights/accessRightLists';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserProfile } from '#/core/user/userSelectors';
import type { TherapeuticLinkProof } from '#/data/consent/therapeuticLinks';
import { usePatient } from '#/data/patient/usePatient';
import { ConsentStatus } from '#/foundation/codes/ConsentStatus';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { VisibleWhenPatientAccess } from '#/features/patient/VisibleWhenPatientAccess';
import { PatientPage } from '#/ui/components/PatientPage';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { PrivacyDetails, type PrivacyAction } from './PrivacyDetails';
import { PrivacyUtil } from './PrivacyUtil';
import { useEhealthTherapeuticLink } from './useEhealthTherapeuticLink';
import { useHubsTherapeuticLink } from './useHubsTherapeuticLink';
import { useInformedConsent } from './useInformedConsent';

const ids = TestIds.privacy;

type LinkChanges = Pick<ReturnType<typeof useEhealthTherapeuticLink>, 'register' | 'revoke'>;

/** The patient's consent to the exchange of her health data, and the nurse's therapeutic links with her. */
export const PrivacyContainer = ({ route, navigation }: ScreenProps<'Privacy'>) => {
  const { patientResourceId } = route.params;
  const { t } = useTranslation();
  const { container, flexContainer } = useStyles();
  const patient = usePatient(patientResourceId);
  const profile = useAppSelector(selectUserProfile);
  const consent = useInformedConsent(patientResourceId);
  const ehealth = useEhealthTherapeuticLink(patientResourceId);
  const hubs = useHubsTherapeuticLink(patientResourceId);
  const refusedCardNumber = useRef<string>(undefined);
  if (!patient) {
    return null;
  }

  const hasSsin = isNotBlank(patient.ssin);
  const { informedConsent } = consent;
  const { eHealthTherapeuticLink } = ehealth;
  const { hubsTherapeuticLink } = hubs;
  const isDeceased = informedConsent?.status === ConsentStatus.DECEASED;
  const consentInfo = PrivacyUtil.getInformedConsentInfo(informedConsent, hasSsin);
  const ehealthInfo = PrivacyUtil.getTherapeuticLinkInfo(eHealthTherapeuticLink, hasSsin, ehealth.isKnown);
  const hubsInfo = PrivacyUtil.getTherapeuticLinkInfo(hubsTherapeuticLink, hasSsin, hubs.isKnown);

  const consentAction: PrivacyAction =
    informedConsent?.status === ConsentStatus.GIVEN
      ? { type: 'REVOKE', checkList: DELETE_PRIVACY, testID: ids.REVOKE_IC }
      : { type: 'REGISTER', checkList: CREATE_PRIVACY, testID: ids.REGISTER_IC, disabled: !hasSsin };

  /** Keeps the card number of a refused change for the next attempt. */
  const keepRefusedCardNumber = async (change: Promise<boolean>, cardNumber: string) => {
    refusedCardNumber.current = (await change) ? undefined : cardNumber;
  };
  const openConsent = (type: PrivacyAction['type']) =>
    navigation.navigate(Screens.INFORMED_CONSENT, {
      patientId: patientResourceId,
      type,
      refusedCardNumber: refusedCardNumber.current,
      onConfirm: cardNumber =>
        keepRefusedCardNumber(
          type === 'REVOKE' ? consent.revoke(cardNumber) : consent.register(cardNumber),
          cardNumber,
        ),
    });
  const openRelation = (type: PrivacyAction['type'], { register, revoke }: LinkChanges) =>
    navigation.navigate(Screens.THERAPEUTIC_RELATION_CONSENT, {
      patientId: patientResourceId,
      type,
      refusedCardNumber: refusedCardNumber.current,
      onConfirm: (proof: TherapeuticLinkProof) =>
        keepRefusedCardNumber(
          type === 'REVOKE' ? revoke(proof) : register(proof.supportCardNumber),
          proof.supportCardNumber,
        ),
    });

  return (
    <PatientPage patientResourceId={patientResourceId} title={t('privacy.title')}>
      <ScrollView style={flexContainer} contentContainerStyle={[container.column, styles.content]}>
        <PrivacyDetails
          title={t('privacy.informedConsent.title')}
          testID={ids.IC_SECTION}
          area={t('privacy.ehealth')}
          period={consentInfo.signDate}
          presence={consentInfo.status}
          state={consent}
          action={informedConsent && !isDeceased ? consentAction : undefined}
          onPress={openConsent}
        />
        {profile?.personalCertificate && (
          <PrivacyDetails
            title={t('privacy.therapeuticLink.title')}
            testID={ids.EHEALTH_SECTION}
            area={t('privacy.ehealth')}
            period={ehealthInfo.period}
            presence={ehealthInfo.status}
            state={ehealth}
            action={
              eHealthTherapeuticLink
                ? { type: 'REVOKE', checkList: DELETE_PRIVACY, testID: ids.REVOKE_EHEALTH, disabled: isDeceased }
                : { type: 'REGISTER', checkList: CREATE_PRIVACY, testID: ids.REGISTER_EHEALTH }
            }
            onPress={type => openRelation(type, ehealth)}
          />
        )}
        {profile?.personalCertificate && profile.hub && (
          <VisibleWhenPatientAccess checkList={DISPLAY_HUBS_TR}>
            <PrivacyDetails
              testID={ids.HUB_SECTION}
              area={t('privacy.hubs')}
              period={hubsInfo.period}
              presence={hubsInfo.status}
              state={hubs}
              action={
                hubsTherapeuticLink
                  ? { type: 'REVOKE', checkList: REVOKE_HUBS_TR, testID: ids.REVOKE_HUBS }
                  : { type: 'REGISTER', checkList: CREATE_HUBS_TR, testID: ids.REGISTER_HUBS, disabled: !hasSsin }
              }
              onPress={type => openRelation(type, hubs)}
            />
          </VisibleWhenPatientAccess>
        )}
      </ScrollView>
    </PatientPage>
  );
};

const styles = StyleSheet.create({ content: { padding: LayoutConstants.SPACING.M } });
