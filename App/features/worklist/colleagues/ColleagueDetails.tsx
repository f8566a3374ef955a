import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';
import { i18n, type TranslationKey } from '#/localisation/i18n';
import { emptyDomicileExecutedLocation } from '#/foundation/records/ExecutedLocation';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { NihiiUtil } from '#/foundation/util/NihiiUtil';
import { Spinner } from '#/ui/components/Spinner';
import { TestIds } from '#/ui/testIds/TestIds';
import { AddressInfoLine } from '#/features/patient/AddressInfoLine';
import { DetailInfoLine } from '#/features/patient/DetailInfoLine';
import { PersonItem } from '#/features/patient/PersonItem';
import { PhoneDetailInfoLine } from '#/features/patient/PhoneDetailInfoLine';

interface Props {
  loading: boolean;
  colleague?: PractitionerRole;
}

const ids = TestIds.contactScreen;

function describeRole(code?: string): string | undefined {
  const key = `colleagueContactScreen.role.${code}`;
  return i18n.exists(key) ? i18n.t(key as TranslationKey) : undefined;
}

/** Who a colleague is and how to reach her. */
export const ColleagueDetails = ({ loading, colleague }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  if (loading) {
    return <Spinner testID={ids.SPINNER} />;
  }
  if (!colleague) {
    return (
      <Text testID={ids.NO_RESULT} style={[styles.notFound, { color: colors.text }]}>
        {t('colleagueContactScreen.notFound')}
      </Text>
    );
  }
  const { lastName, firstName, trigram, avatarColor, telephone, cellphone, ...practitioner } = colleague.practitioner;
  const { street, number, box, postalCode, city, country } = practitioner;
  const addressLabel = t('colleagueContactScreen.address');
  return (
    <>
      <PersonItem
        testID={ids.PERSON_ITEM}
        lastName={lastName}
        firstName={firstName}
        trigram={trigram}
        trigramColor={avatarColor}
        relationship={describeRole(colleague.code)}
      />
      <PhoneDetailInfoLine
        testID={ids.TELEPHONE}
        label={t('contactPersonDetailScreen.phone')}
        value={telephone}
        showAnonymousCallIcon
      />
      <PhoneDetailInfoLine
        testID={ids.CELLPHONE}
        label={t('contactPersonDetailScreen.cellPhone')}
        value={cellphone}
        showAnonymousCallIcon
      />
      <DetailInfoLine
        testID={ids.RIZIV}
        label={t('contactPersonFormScreen.riziv.label')}
        values={[NihiiUtil.format(colleague.nihii)]}
      />
      <AddressInfoLine
        testID={ids.ADDRESS}
        label={addressLabel}
        location={{
          ...emptyDomicileExecutedLocation(),
          description: addressLabel,
          address: { street, number, box, postalCode, city, country },
        }}
      />
    </>
  );
};

const styles = StyleSheet.create({
  notFound: { ...Typography.fontStyleHeader4, textAlign: 'center', padding: LayoutConstants.SPACING.L },
});
