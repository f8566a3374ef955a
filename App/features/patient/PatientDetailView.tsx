import { useImperativeHandle, useRef, type ReactElement, type Ref } from 'react';
import { useTranslation } from 'react-i18next';
import { SectionList, StyleSheet, Text, View } from 'react-native';
import { ExecutedLocationType } from '#/foundation/codes/ExecutedLocationType';
import type { Patient } from '#/foundation/records/Patient';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { PatientUtil } from '#/foundation/util/PatientUtil';
import { Avatar } from '#/ui/components/Avatar';
import { SectionHeader } from '#/ui/components/SectionHeader';
import { useSafeArea } from '#/ui/components/useSafeArea';
import { TestIds } from '#/ui/testIds/TestIds';
import { LocationLines } from './LocationList';
import { PhoneDetailInfoLine } from './PhoneDetailInfoLine';
import type { ScrollableTab } from './ScrollableTab';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  patient: Patient;
  patientPhoto?: string;
  patientPhotoLoading?: boolean;
  ref?: Ref<ScrollableTab>;
}

interface Section {
  key: string;
  title: string;
  content: ReactElement;
}

/** Who the patient is, where she lives and how to reach her: a head, and sections whose titles stay in sight. */
export const PatientDetailView = ({ patient, patientPhoto, patientPhotoLoading, ref }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { bottom } = useSafeArea();
  const list = useRef<SectionList<string, Section>>(null);
  useImperativeHandle(ref, () => ({ scrollToTop: () => list.current?.getScrollResponder()?.scrollTo({ y: 0 }) }), []);

  const domicile = {
    type: ExecutedLocationType.DOMICILE,
    address: PatientUtil.getDomicile(patient),
    description: '',
    automaticLocation: false,
  };
  const sections: Section[] = [
    {
      key: 'addresses',
      title: t('patientDetailScreen.addressAndContactInfo'),
      content: <LocationLines patientLocations={[domicile]} />,
    },
    {
      key: 'phone',
      title: t('patientDetailScreen.phone'),
      content: (
        <>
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
        </>
      ),
    },
  ];

  return (
    <SectionList<string, Section>
      ref={list}
      // One item each: what stands in a section brings its own rows.
      sections={sections.map(section => ({ ...section, data: [section.key] }))}
      keyExtractor={key => key}
      stickySectionHeadersEnabled
      style={{ backgroundColor: colors.background }}
      contentContainerStyle={{ paddingBottom: bottom }}
      ListHeaderComponent={
        <View testID={TestIds.patientDetailInfoCard.CARD} style={styles.person}>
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
      }
      renderSectionHeader={({ section }) => <SectionHeader label={section.title} />}
      renderItem={({ section }) => section.content}
    />
  );
};

const styles = StyleSheet.create({
  person: { flexDirection: 'row', alignItems: 'center', gap: SPACING.M, padding: SPACING.M },
  name: { ...Typography.fontStyleHeader3, fontWeight: 'bold', flex: 1 },
});
