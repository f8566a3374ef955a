import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';

import { DISPLAY_CAREPLAN } from '#/core/accessRights/accessRightLists';
import { PrescriptionSubType } from '#/foundation/codes/PrescriptionSubType';
import type { Intervention } from '#/foundation/records/Intervention';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { FieldError } from '#/ui/forms/FieldError';
import { useFieldError } from '#/ui/forms/useFormField';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { VisibleWhenPatientAccess } from '#/features/patient/VisibleWhenPatientAccess';
import { InterventionFormatter } from './InterventionFormatter';
import type { MarkedStatus } from './interventionStatuses';
import { InterventionTreatments } from './InterventionTreatments';
import { InterventionValidationModal } from './InterventionValidationModal';
import { InterventionValidationUtil, type ValidationMessage } from './InterventionValidationUtil';
import { StatusCircles } from './StatusCircles';
import { useMarkIntervention } from './useMarkIntervention';

const { SPACING } = LayoutConstants;
const { DESCRIPTIONS, ORAL_PRESCRIPTION, TASK_DESCRIPTION, WARNING } = TestIds.task;

interface Props {
  intervention: Intervention;
  /** In the list; test identifiers hold it. */
  index: number;
  patientResourceId: string;
  validationMessages: ValidationMessage[];
  disabled: boolean;
  /** Whether the treatments of this row are open. */
  isActiveTreatment: boolean;
  onActivateTreatment: () => void;
  textStyle?: StyleProp<TextStyle>;
}

/** One care act of the visit: what it is, what speaks against it, and whether it was done. */
export const InterventionItem = ({
  intervention,
  index,
  patientResourceId,
  validationMessages,
  disabled,
  isActiveTreatment,
  onActivateTreatment,
  textStyle,
}: Props) => {
  const { t } = useTranslation();
  const { container, item, text } = useStyles();
  const [isRefused, setIsRefused] = useState(false);
  const mark = useMarkIntervention(intervention, { onRefused: () => setIsRefused(true) });
  const { code, status, prescriptionInfo, carePlanResourceId } = intervention;
  const testID = `${code.description}.${index}`;

  const handlePress = (pressed: MarkedStatus) =>
    mark(pressed, InterventionValidationUtil.getErrors(validationMessages).length > 0);

  return (
    <View testID={testID} style={[container.bottomBorder, styles.row]}>
      <View style={container.flex}>
        <View style={styles.texts}>
          <Text testID={TASK_DESCRIPTION} style={[item.mainText, styles.name, disabled && text.label, textStyle]}>
            {code.description}
          </Text>
          {InterventionFormatter.formatDescriptions(intervention).map((description, line) => (
            <Text key={line} testID={testID + DESCRIPTIONS} style={[text.value, text.medication]}>
              {description}
            </Text>
          ))}
          {validationMessages.map(({ level, message }, line) => (
            <Text key={line} testID={WARNING} style={level === 'WARNING' ? text.warning : text.error}>
              {message}
            </Text>
          ))}
          <FieldError error={useFieldError(`interventions.${index}.status`)} fieldTestID={testID} />
        </View>
        <StatusCircles
          testID={testID}
          label={code.description}
          status={status}
          disabled={disabled}
          onPress={handlePress}
        />
      </View>
      {prescriptionInfo?.subType === PrescriptionSubType.ORAL_NURSE_PRESCRIPTION && (
        <Text testID={ORAL_PRESCRIPTION} style={[text.error, styles.prescription]}>
          {t('visitTabScreen.oralPrescription')}
        </Text>
      )}
      {carePlanResourceId && (
        <VisibleWhenPatientAccess checkList={DISPLAY_CAREPLAN}>
          <InterventionTreatments
            testID={testID}
            patientResourceId={patientResourceId}
            carePlanResourceId={carePlanResourceId}
            isActive={isActiveTreatment}
            onActivate={onActivateTreatment}
          />
        </VisibleWhenPatientAccess>
      )}
      <InterventionValidationModal
        visible={isRefused}
        validationMessages={validationMessages}
        onOk={() => setIsRefused(false)}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  name: { fontWeight: '600' },
  row: { padding: SPACING.M },
  prescription: { marginTop: SPACING.S },
  texts: { flex: 1, gap: SPACING.XS, marginRight: SPACING.M },
});
