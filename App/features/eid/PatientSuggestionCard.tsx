import { StyleSheet, Text, View } from 'react-native';

import { usePatientPhoto } from '#/data/patient/usePatientPhoto';
import type { Patient } from '#/foundation/records/Patient';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { AddressUtil } from '#/foundation/util/AddressUtil';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { PatientUtil } from '#/foundation/util/PatientUtil';
import { Avatar } from '#/ui/components/Avatar';
import { Gender } from '#/ui/components/Gender';
import { Pressable } from '#/ui/components/Pressable';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

interface Props {
  patient: Patient;
  onPress: (patient: Patient) => void;
}

const { ICON_SIZE, SPACING } = LayoutConstants;
const { PATIENT_NAME, VISIT_ADDRESS } = TestIds.worklistItem;

/** An existing patient who may be the holder of the card in the reader. */
export const PatientSuggestionCard = ({ patient, onPress }: Props) => {
  const { item, text } = useStyles();
  const { patientPhoto, loading } = usePatientPhoto(patient.resourceId);
  const domicile = PatientUtil.getDomicile(patient);
  return (
    <Pressable
      role="button"
      testID={`${TestIds.eid.PATIENT_SUGGESTION_ITEM}_${patient.resourceId}`}
      onPress={() => onPress(patient)}
    >
      <View style={[item.item, styles.row]}>
        <Avatar type="photo" avatar={patientPhoto} avatarSize="small" iconSize={ICON_SIZE.LARGE} loading={loading} />
        <View style={item.text}>
          <Text testID={PATIENT_NAME} numberOfLines={1} style={[item.mainText, styles.name]}>
            {`${patient.lastName} ${patient.firstName}`}
          </Text>
          <View style={styles.line}>
            <Gender gender={patient.gender} />
            <Text style={text.value}>{patient.birthDate && DateFormatter.formatToReadableDate(patient.birthDate)}</Text>
          </View>
          {domicile && AddressUtil.isValidAddress(domicile) && (
            <Text testID={VISIT_ADDRESS} numberOfLines={1} style={text.value}>
              {`${AddressUtil.getAddressStreet(domicile)}, ${domicile.city}`}
            </Text>
          )}
        </View>
      </View>
    </Pressable>
  );
};

const styles = StyleSheet.create({
  row: { gap: SPACING.M, paddingVertical: SPACING.S, paddingHorizontal: SPACING.M },
  name: { fontWeight: 'bold' },
  line: { flexDirection: 'row', alignItems: 'center', gap: SPACING.XS },
});
