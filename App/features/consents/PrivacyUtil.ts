import { i18n } from '#/localisation/i18n';
import type { InformedConsent } from '#/data/consent/InformedConsentAPI';
import type { TherapeuticLink } from '#/data/consent/therapeuticLinks';
import { ConsentStatus } from '#/foundation/codes/ConsentStatus';
import { DateFormatter } from '#/foundation/util/DateFormatter';

const describe = (status: ConsentStatus | 'MISSING_SSIN') => i18n.t(`privacy.status.${status}`);

export const PrivacyUtil = {
  getInformedConsentInfo(consent: InformedConsent | undefined, hasSsin: boolean) {
    return {
      status: describe(consent?.status ?? (hasSsin ? ConsentStatus.UNKNOWN : 'MISSING_SSIN')),
      signDate: consent?.signDate && DateFormatter.formatToStandardDate(consent.signDate),
    };
  },

  /** `isKnown` says whether the server has answered: without a link, there is none or it is unknown. */
  getTherapeuticLinkInfo(link: TherapeuticLink | undefined, hasSsin: boolean, isKnown: boolean) {
    const getStatus = () => {
      if (link) {
        return ConsentStatus.GIVEN;
      }
      if (!hasSsin) {
        return 'MISSING_SSIN';
      }
      return isKnown ? ConsentStatus.ABSENT : ConsentStatus.UNKNOWN;
    };
    return {
      status: describe(getStatus()),
      period: link?.startDate && DateFormatter.formatPeriod(link.startDate, link.endDate),
    };
  },
};
