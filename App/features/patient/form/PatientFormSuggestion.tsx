import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import type { Patient } from '#/foundation/records/Patient';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { SsinUtil } from '#/foundation/util/SsinUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { Pressable } from '#/ui/components/Pressable';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

const { SPACING, TOUCH_SIZE } = LayoutConstants;
/** In milliseconds. The suggestions push the fields down, so they wait until the nurse stops typing. */
const DELAY = 300;

interface Props {
  patients: readonly Patient[];
  onSelectPatient: (patient: Patient) => void;
}

/** Links to existing patients who may be the one that is being added. */
export const PatientFormSuggestion = ({ patients, onSelectPatient }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { text } = useStyles();
  const { height } = useWindowDimensions();
  const [shown, setShown] = useState<readonly Patient[]>([]);
  useEffect(() => {
    const timer = setTimeout(() => setShown(patients), DELAY);
    return () => clearTimeout(timer);
  }, [patients]);

  if (shown.length === 0) {
    return null;
  }
  const isOne = shown.length === 1;
  const getPunctuation = (index: number) => {
    if (isOne) {
      return '?';
    }
    return index < shown.length - 1 ? ',' : '';
  };
  return (
    <View
      role="status"
      style={[styles.box, { borderColor: colors.primary, backgroundColor: colors.secondaryBackground }]}
    >
      <Text style={text.value}>
        {t(isOne ? 'createPatientForm.patientSuggestions' : 'createPatientForm.patientSuggestionsMultiple')}
      </Text>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={[styles.list, { maxHeight: Math.max(height / 10, TOUCH_SIZE) }]}
        contentContainerStyle={styles.links}
      >
        {shown.map((patient, index) => (
          <Pressable
            key={patient.resourceId}
            role="link"
            testID={TestIds.patientSuggestions.SUGGESTION}
            onPress={() => onSelectPatient(patient)}
            style={styles.link}
          >
            <Text style={text.value}>
              <Text style={styles.name}>
                {patient.firstName} {patient.lastName}
                {isNotBlank(patient.ssin) && `, ${SsinUtil.formatSSIN(patient.ssin)}`}
              </Text>
              {getPunctuation(index)}
            </Text>
          </Pressable>
        ))}
      </ScrollView>
    </View>
  );
};

const styles = StyleSheet.create({
  box: { borderLeftWidth: 5, paddingHorizontal: SPACING.M, paddingTop: SPACING.S },
  list: { flexGrow: 0 },
  links: { flexDirection: 'row', flexWrap: 'wrap', columnGap: SPACING.S },
  link: { minHeight: TOUCH_SIZE, justifyContent: 'center' },
  name: { textDecorationLine: 'underline' },
});
