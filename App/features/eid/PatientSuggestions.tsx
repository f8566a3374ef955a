import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, View } from 'react-native';

import type { Patient } from '#/foundation/records/Patient';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { Button } from '#/ui/components/Button';
import { LabelAndValue } from '#/ui/components/LabelAndValue';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { ButtonBar } from '#/ui/forms/ButtonBar';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { PatientSuggestionCard } from './PatientSuggestionCard';

interface Props {
  /** May lack the day or the month. */
  birthDateOnCard: string;
  suggestedPatients: readonly Patient[];
  onPressPatient: (patient: Patient) => void;
  onPressNew: () => void;
}

const INITIAL_ROW_COUNT = 15;
const { PATIENT_SUGGESTION_NEW, PATIENT_SUGGESTIONS } = TestIds.eid;

export const PatientSuggestions = ({ birthDateOnCard, suggestedPatients, onPressPatient, onPressNew }: Props) => {
  const { t } = useTranslation();
  const { container, flexContainer } = useStyles();
  return (
    <>
      <TitleWithActions headerText={t('createPatientForm.patientSuggestionsMultiple')} />
      {birthDateOnCard !== '' && (
        <View style={[container.column, styles.card]}>
          <LabelAndValue
            label={t('createPatientForm.birthDateOnCard')}
            value={DateFormatter.formatToReadableDate(birthDateOnCard)}
          />
        </View>
      )}
      <FlatList
        testID={PATIENT_SUGGESTIONS}
        style={flexContainer}
        contentContainerStyle={container.column}
        data={suggestedPatients}
        keyExtractor={({ resourceId }) => resourceId}
        initialNumToRender={INITIAL_ROW_COUNT}
        bounces={false}
        renderItem={({ item }) => <PatientSuggestionCard patient={item} onPress={onPressPatient} />}
      />
      <ButtonBar>
        <Button
          testID={PATIENT_SUGGESTION_NEW}
          styleType="flexible"
          containerStyle={flexContainer}
          title={t('searchPatientScreen.createPatientButton')}
          iconRight={IconType.ADD}
          unavailableOffline
          onPress={onPressNew}
        />
      </ButtonBar>
    </>
  );
};

const styles = StyleSheet.create({
  card: { paddingHorizontal: LayoutConstants.SPACING.M, paddingTop: LayoutConstants.SPACING.XS },
});
