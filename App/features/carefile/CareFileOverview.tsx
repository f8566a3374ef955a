import { useTranslation } from 'react-i18next';
import { ScrollView, View } from 'react-native';
import type { AccessRight } from '#/core/accessRights/AccessRight';
import {
  DISPLAY_ALLERGY_INTOLERANCE,
  DISPLAY_CARE_ADMIN,
  DISPLAY_CARE_FILE,
  DISPLAY_CAREPLAN,
  DISPLAY_EVALUATION,
  DISPLAY_JOURNAL,
  DISPLAY_MEDICAL_CONDITION,
  DISPLAY_MEDICATION_SCHEME,
  DISPLAY_PARAMETERS,
  DISPLAY_PATIENT_DOCUMENTS,
  DISPLAY_PATIENT_NOTES,
  DISPLAY_PRESCRIPTIONS,
  DISPLAY_QUESTIONNAIRE,
} from '#/core/accessRights/accessRightLists';
import { AccessRightUtil, type GrantedRights } from '#/core/accessRights/AccessRightUtil';
import { useAppSelector } from '#/core/store/hooks';
import { selectMedicationSchemeFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import { IconType } from '#/foundation/theme/IconType';
import { NavigationListItem } from '#/ui/components/NavigationListItem';
import { SectionHeader } from '#/ui/components/SectionHeader';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

interface Entry {
  testID: string;
  title: string;
  icon: IconType;
  /** Without it the entry is hidden. */
  onPress?: () => void;
  checkList: readonly AccessRight[];
  worksOffline?: boolean;
}

interface Props {
  accessRights: GrantedRights;
  onPressAnamnesis?: () => void;
  onPressCarePlan?: () => void;
  onPressJournal?: () => void;
  onPressCareElements?: () => void;
  onPressMedicationScheme?: () => void;
  onPressAllergy?: () => void;
  onPressVitalParameters?: () => void;
  onPressEvaluations?: () => void;
  onPressPrescriptions?: () => void;
  onPressDocuments?: () => void;
  onPressNotes?: () => void;
}

const ids = TestIds.careFileTab;

/** The parts of a patient's file that the nurse may see. */
export const CareFileOverview = ({ accessRights, ...onPress }: Props) => {
  const { t } = useTranslation();
  const { container } = useStyles();
  const hasMedicationScheme = useAppSelector(selectMedicationSchemeFeatureFlag);

  const careFile: Entry[] = [
    {
      testID: ids.ANAMNESIS,
      title: t('patientFile.careFile.anamnesis'),
      icon: IconType.EDIT_NOTE,
      onPress: onPress.onPressAnamnesis,
      checkList: DISPLAY_QUESTIONNAIRE,
    },
    {
      testID: ids.CAREPLAN,
      title: t('patientFile.careFile.carePlan'),
      icon: IconType.LIST_NUMBERED,
      onPress: onPress.onPressCarePlan,
      checkList: DISPLAY_CAREPLAN,
    },
    {
      testID: ids.JOURNAL,
      title: t('patientFile.careFile.journal'),
      icon: IconType.CLOCK_REWIND,
      onPress: onPress.onPressJournal,
      checkList: DISPLAY_JOURNAL,
    },
    {
      testID: ids.CARE_ELEMENTS,
      title: t('patientFile.careFile.careElements.title'),
      icon: IconType.HEART,
      onPress: onPress.onPressCareElements,
      checkList: DISPLAY_MEDICAL_CONDITION,
    },
    {
      testID: ids.MEDICATION_SCHEME,
      title: t('patientFile.careFile.medicationScheme.title'),
      icon: IconType.MEDICATION,
      onPress: hasMedicationScheme ? onPress.onPressMedicationScheme : undefined,
      checkList: DISPLAY_MEDICATION_SCHEME,
    },
    {
      testID: ids.ALLERGY,
      title: t('patientFile.careFile.allergy'),
      icon: IconType.ALERT,
      onPress: onPress.onPressAllergy,
      checkList: DISPLAY_ALLERGY_INTOLERANCE,
    },
    {
      testID: ids.VITAL_PARAMETERS,
      title: t('patientFile.careFile.parameters'),
      icon: IconType.STATISTICS,
      onPress: onPress.onPressVitalParameters,
      checkList: DISPLAY_PARAMETERS,
      worksOffline: true,
    },
    {
      testID: ids.EVALUATIONS,
      title: t('patientFile.careFile.evaluations.title'),
      icon: IconType.TASK,
      onPress: onPress.onPressEvaluations,
      checkList: DISPLAY_EVALUATION,
    },
  ];
  const admin: Entry[] = [
    {
      testID: ids.PRESCRIPTIONS,
      title: t('patientFile.admin.prescriptions'),
      icon: IconType.PRESCRIPTION,
      onPress: onPress.onPressPrescriptions,
      checkList: DISPLAY_PRESCRIPTIONS,
      worksOffline: true,
    },
    {
      testID: ids.DOCUMENTS,
      title: t('patientFile.admin.documents'),
      icon: IconType.FILE,
      onPress: onPress.onPressDocuments,
      checkList: DISPLAY_PATIENT_DOCUMENTS,
    },
    {
      testID: ids.NOTES,
      title: t('patientFile.admin.notes.title'),
      icon: IconType.NOTE,
      onPress: onPress.onPressNotes,
      checkList: DISPLAY_PATIENT_NOTES,
    },
  ];

  const allowed = (entries: Entry[]) =>
    AccessRightUtil.hasAccessList(
      entries.filter(entry => entry.onPress).map(entry => ({ item: entry, checkList: entry.checkList })),
      accessRights,
    );
  const sections = [
    { title: t('patientFile.careFile.title'), checkList: DISPLAY_CARE_FILE, entries: allowed(careFile) },
    { title: t('patientFile.admin.title'), checkList: DISPLAY_CARE_ADMIN, entries: allowed(admin) },
  ].filter(({ checkList, entries }) => entries.length > 0 && AccessRightUtil.hasAccess(accessRights, checkList, 'OR'));

  return (
    <ScrollView contentContainerStyle={container.column}>
      {sections.map(({ title, entries }) => (
        <View key={title}>
          <SectionHeader label={title} />
          {entries.map(({ testID, title: name, icon, onPress: open, worksOffline = false }) => (
            <NavigationListItem
              key={testID}
              testID={testID}
              title={name}
              icon={icon}
              unavailableOffline={!worksOffline}
              onPress={open}
            />
          ))}
        </View>
      ))}
    </ScrollView>
  );
};
