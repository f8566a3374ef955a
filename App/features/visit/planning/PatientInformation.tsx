/*
 * Shows who the visit is for: photo, name, age, gender and, when it isn't blank, the formatted
 * SSIN. The photo comes from two sources: the stored one, looked up by the patient's id, and an
 * optional replacement passed in by the parent, which takes precedence.
 */
import { StyleSheet, Text, View } from 'react-native';

import { usePatientPhoto } from '#/data/patient/usePatientPhoto';
import { AvatarColor, mapToColor } from '#/foundation/codes/AvatarColor';
import type { Patient } from '#/foundation/records/Patient';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { SsinUtil } from '#/foundation/util/SsinUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { Age } from '#/ui/components/Age';
import { Avatar } from '#/ui/components/Avatar';
import { Gender } from '#/ui/components/Gender';
import { useViewable } from '#/ui/documents/useViewable';
import { useStyles } from '#/ui/styles/useStyles';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  /**
   * Its `resourceId` is the key by which the stored photo is looked up.
   */
  patient: Patient;
  /** Replaces the stored photo. */
  photo?: string;
}

export const PatientInformation = ({ patient, photo }: Props) => {
  const colors = useColors();
  const { text } = useStyles();
  // Requested even when a replacement is given, because hooks can't be called conditionally. In
  // that case its loading state is ignored.
  const { patientPhoto, loading } = usePatientPhoto(patient.resourceId);
  // While this has no value, the avatar falls back to the stored photo.
  const newPhoto = useViewable(photo);
  const { firstName, lastName, birthDate, gender, ssin } = patient;
  return (
    <View style={styles.block}>
      <Avatar
        type="photo"
        avatarSize="big"
        avatar={newPhoto ?? patientPhoto}
        loading={!photo && loading}
        backgroundColor={mapToColor(AvatarColor.GRAY)}
      />
      <Text style={[styles.name, { color: colors.text }]}>
        {lastName} {firstName}
      </Text>
      <View style={styles.line}>
        <Age date={birthDate} style={text.value} />
        <Gender gender={gender} size={ICON_SIZE.XXS} />
        {isNotBlank(ssin) && <Text style={text.value}>{SsinUtil.formatSSIN(ssin)}</Text>}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: SPACING.XS, marginBottom: SPACING.S },
  name: { ...Typography.fontStyleHeader2, fontWeight: 'bold', textAlign: 'center' },
  line: { flexDirection: 'row', alignItems: 'center', gap: SPACING.S },
});
