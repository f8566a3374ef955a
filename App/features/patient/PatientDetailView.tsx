import { useImperativeHandle, useRef, type Ref } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View, type ScrollViewInstance } from 'react-native';
import { ExecutedLocationType } from '#/foundation/codes/ExecutedLocationType';
import type { Patient } from '#/foundation/records/Patient';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { PatientUtil } from '#/foundation/util/PatientUtil';
import { Avatar } from '#/ui/components/Avatar';
import { useSafeArea } from '#/ui/components/useSafeArea';
import { TestIds } from '#/ui/testIds/TestIds';
import { AddressInfoLine } from './AddressInfoLine';
import { PhoneDetailInfoLine } from './PhoneDetailInfoLine';
import type { ScrollableTab } from './ScrollableTab';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  patient: Patient;
  patientPhoto?: string;
  patientPhotoLoading?: boolean;
  ref?: Ref<ScrollableTab>;
}

/** Who the patient is, where she lives and how to reach her. */
export const PatientDetailView = ({ patient, patientPhoto, patientPhotoLoading, ref }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { bottom } = useSafeArea();
  const page = useRef<ScrollViewInstance>(null);
  useImperativeHandle(ref, () => ({ scrollToTop: () => page.current?.scrollTo({ y: 0 }) }), []);

  const domicile = {
    type: ExecutedLocationType.DOMICILE,
    address: PatientUtil.getDomicile(patient),
    description: '',
    automaticLocation: false,
  };
  return (
    <ScrollView
      ref={page}
      style={{ backgroundColor: colors.background }}
      contentContainerStyle={{ paddingBottom: bottom }}
    >
      <View testID={TestIds.patientDetailInfoCard.CARD} style={[styles.person, { borderBottomColor: colors.border }]}>
        <Avatar
          type="photo"
          avatar={patientPhoto}
          avatarSize="big"
          iconSize={ICON_SIZE.XXL}
          loading={patientPhotoLoading}
        />
        <Text style={[styles.name, { color: colors.text }]}>
          {patient.lastName} {patient.firstName}
        </Text>
      </View>
      <AddressInfoLine location={domicile} testID={TestIds.patientDetailInfoCard.ADDRESS} />
      <PhoneDetailInfoLine
        label={t('patientDetailScreen.telephone')}
        value={patient.telephone}
        showAnonymousCallIcon
        testID="telephone"
      />
      <PhoneDetailInfoLine
        label={t('patientDetailScreen.cellphone')}
        value={patient.cellphone}
        showAnonymousCallIcon
        testID="cellphone"
      />
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  person: { flexDirection: 'row', alignItems: 'center', gap: SPACING.M, padding: SPACING.M, borderBottomWidth: 1 },
  name: { ...Typography.fontStyleHeader3, fontWeight: 'bold', flex: 1 },
});
