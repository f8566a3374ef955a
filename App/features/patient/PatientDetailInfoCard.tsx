/*
 * Draws a card from the data and callbacks it is given; from the store it reads only the user's
 * profile. The photo and the domicile come first, then the GMD holder and the forfait, then a row
 * of shortcuts. Two things limit what can be pressed: a missing callback hides or disables an
 * icon, and `VisibleWhenPatientAccess` wraps the icons that depend on an access right.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { DISPLAY_PRIVACY, DISPLAY_RELATED_PERSONS, UPDATE_PATIENT } from '#/core/accessRights/accessRightLists';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserProfile } from '#/core/user/userSelectors';
import type { Patient } from '#/foundation/records/Patient';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { AddressUtil } from '#/foundation/util/AddressUtil';
import { PatientUtil } from '#/foundation/util/PatientUtil';
import { Avatar } from '#/ui/components/Avatar';
import { LabelAndValue } from '#/ui/components/LabelAndValue';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { VisibleWhenPatientAccess } from './VisibleWhenPatientAccess';

const { EMPTY_VALUE, ICON_SIZE, SPACING, TOUCH_AREA } = LayoutConstants;
const ids = TestIds.patientDetailInfoCard;

export interface PatientDetailInfoCardProps {
  patient: Patient;
  /** This and `forfait` are undefined if the nurse may not see them. */
  gmdHolder?: string;
  /**
   * The row for this and `gmdHolder` is left out if neither is given, so it leaves no extra gap in
   * the card.
   */
  forfait?: string;
  patientPhoto?: string;
  /**
   * Goes to `Avatar` together with the photo. The card doesn't load the photo itself, so the
   * caller has to report the progress.
   */
  patientPhotoLoading?: boolean;
  /** Absent without a complete domicile. */
  onPressLocation?: () => void;
  /**
   * Required, since the phone icon is neither hidden nor disabled here. A patient without a phone
   * number is for the caller to handle.
   */
  onPressPhone: () => void;
  /**
   * Required as well, but the icon for it is wrapped in a check of DISPLAY_RELATED_PERSONS.
   */
  onPressContacts: () => void;
  /** This and `onEdit` are optional: without the callback, the icon is hidden. */
  onPressPrivacy?: () => void;
  /**
   * Passing the callback isn't enough to show the pencil: it is also wrapped in a check of
   * UPDATE_PATIENT.
   */
  onEdit?: () => void;
}

/**
 * Shows the domicile under its label. Without one, a single placeholder takes the place of the
 * address, so the label never stands alone.
 */
const Domicile = ({ patient }: Pick<PatientDetailInfoCardProps, 'patient'>) => {
  const { t } = useTranslation();
  const { text } = useStyles();
  const domicile = PatientUtil.getDomicile(patient);
  // Street and city stay separate entries because each gets its own `Text` of at most two lines.
  // Joined into one, a long street could push the city out of view.
  const lines = domicile
    ? [AddressUtil.getAddressStreet(domicile), AddressUtil.getPostalCodeAndCityString(domicile)]
    : [EMPTY_VALUE];
  return (
    <LabelAndValue
      testID={ids.ADDRESS}
      label={t('patientDetailScreen.domicile')}
      value={
        <>
          {lines.map((line, index) => (
            <Text key={index} numberOfLines={2} style={[Typography.fontStyleBase, text.bold]}>
              {line}
            </Text>
          ))}
        </>
      }
    />
  );
};

/** The patient's photo and main data, with shortcuts to the route, a call and the contacts. */
export const PatientDetailInfoCard = ({
  patient,
  gmdHolder,
  forfait,
  patientPhoto,
  patientPhotoLoading,
  onPressLocation,
  onPressPhone,
  onPressContacts,
  onPressPrivacy,
  onEdit,
}: PatientDetailInfoCardProps) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { text } = useStyles();
  // False without a certificate and also while there is no profile, since `?.` then gives
  // undefined. The privacy icon stays hidden in both cases, even if `onPressPrivacy` is given.
  const hasCertificate = Boolean(useAppSelector(selectUserProfile)?.personalCertificate);
  // Shared by the four shortcuts so that they look alike. It is spread before the other props, so
  // an icon can still override a value.
  const shortcut = { size: ICON_SIZE.REGULAR, color: colors.primary, style: TOUCH_AREA };

  // Without `onPressLocation` the location icon is disabled but keeps its place, unlike the pencil
  // and the privacy icon, which disappear. Its `onPress` is wrapped in a function, so
  // `PressableIcon` gets a handler even then, and `?.` makes that handler do nothing.
  return (
    <View testID={ids.CARD} style={styles.card}>
      <View style={styles.person}>
        <Avatar type="photo" avatar={patientPhoto} avatarSize="big" loading={patientPhotoLoading} />
        <View style={styles.domicile}>
          <Domicile patient={patient} />
        </View>
        {onEdit && (
          <VisibleWhenPatientAccess checkList={UPDATE_PATIENT}>
            <PressableIcon
              testID={ids.EDIT}
              icon={IconType.PENCIL}
              size={ICON_SIZE.SMALL}
              color={colors.secondaryText}
              accessibilityLabel={`${t(`iconName.${IconType.PENCIL}`)}: ${t('patientDetailScreen.patientInfo')}`}
              onPress={onEdit}
            />
          </VisibleWhenPatientAccess>
        )}
      </View>
      {(gmdHolder || forfait) && (
        <View style={styles.facts}>
          {gmdHolder && (
            <View style={styles.holder}>
              <LabelAndValue
                testID={ids.GENERAL_PRACTITIONER}
                label={t('patientDetailScreen.gmdHolder')}
                value={
                  <Text numberOfLines={2} style={[Typography.fontStyleBase, text.bold]}>
                    {gmdHolder}
                  </Text>
                }
              />
            </View>
          )}
          {forfait && <LabelAndValue testID={ids.FORFAIT} label={t('patientDetailScreen.forfait')} value={forfait} />}
        </View>
      )}
      <View testID={ids.SHORTCUTS} style={styles.shortcuts}>
        <PressableIcon
          {...shortcut}
          icon={IconType.LOCATION}
          disabled={!onPressLocation}
          onPress={() => onPressLocation?.()}
        />
        <PressableIcon {...shortcut} icon={IconType.PHONE} onPress={onPressPhone} />
        <VisibleWhenPatientAccess checkList={DISPLAY_RELATED_PERSONS}>
          <PressableIcon
            {...shortcut}
            icon={IconType.PEOPLE}
            accessibilityLabel={t('patientDetailScreen.contactPersons')}
            onPress={onPressContacts}
          />
        </VisibleWhenPatientAccess>
        {onPressPrivacy && hasCertificate && (
          <VisibleWhenPatientAccess checkList={DISPLAY_PRIVACY}>
            <PressableIcon
              {...shortcut}
              testID={TestIds.privacy.ICON}
              icon={IconType.SHARE}
              unavailableOffline
              onPress={onPressPrivacy}
            />
          </VisibleWhenPatientAccess>
        )}
      </View>
    </View>
  );
};

/**
 * `domicile` takes the width that the photo and the pencil leave free. `space-around` spreads the
 * shortcuts over the row however many of them are visible, so a hidden one leaves no hole.
 */
const styles = StyleSheet.create({
  card: { padding: SPACING.M, gap: SPACING.S },
  person: { flexDirection: 'row', alignItems: 'center', gap: SPACING.M },
  domicile: { flex: 1 },
  facts: { flexDirection: 'row', gap: SPACING.M },
  // The name of a practice needs more room than the forfait beside it, a single letter.
  holder: { minWidth: '45%', flexShrink: 1 },
  shortcuts: { flexDirection: 'row', justifyContent: 'space-around' },
});
