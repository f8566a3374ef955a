/*
 * Renders one act of a visit with its descriptions, its validation messages, two circles to mark
 * it and icons for wound care, prescription duration and treatments. Presses on the circles and on
 * the wound icon go through addToVisit first, and only its callback marks the act or opens the
 * wound. Messages of level "ERROR" block the act, and isRefused then opens the dialog that
 * explains why. The parent supplies the messages and remembers which row has its treatments open.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import {
  CREATE_PARAMETERS,
  CREATE_PATIENT_DOCUMENTS,
  CREATE_WOUND_CONDITION,
  DISPLAY_CAREPLAN,
  DISPLAY_PRESCRIPTIONS,
} from '#/core/accessRights/accessRightLists';
import { selectWoundCareCodes } from '#/core/referenceData/referenceDataSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { PrescriptionSubType } from '#/foundation/codes/PrescriptionSubType';
import type { Intervention } from '#/foundation/records/Intervention';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { FieldError } from '#/ui/forms/FieldError';
import { useFieldError } from '#/ui/forms/useFormField';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { useAddToVisit } from '#/features/context/useAddToVisit';
import { VisibleWhenPatientAccess } from '#/features/patient/VisibleWhenPatientAccess';
import { EditInterventionRequestDuration } from './EditInterventionRequestDuration';
import { InterventionFormatter } from './InterventionFormatter';
import { markIntervention, type MarkedStatus } from './interventionStatuses';
import { InterventionTreatments } from './InterventionTreatments';
import { InterventionValidationModal } from './InterventionValidationModal';
import { InterventionValidationUtil, type ValidationMessage } from './InterventionValidationUtil';
import { StatusCircles } from './StatusCircles';
import { useInterventions } from './useInterventions';
import { useMarkIntervention } from './useMarkIntervention';
import { useWoundCareIntervention } from './useWoundCareIntervention';
import { WoundCareIcon } from './WoundCareIcon';

const { SPACING } = LayoutConstants;
const { DESCRIPTIONS, ORAL_PRESCRIPTION, TASK_DESCRIPTION, WARNING } = TestIds.task;

/** One of these rights is enough. */
const EVALUATE_WOUND = [...CREATE_WOUND_CONDITION, ...CREATE_PARAMETERS, ...CREATE_PATIENT_DOCUMENTS];

interface Props {
  intervention: Intervention;
  /** Position in the list, which the test ids contain. */
  index: number;
  patientResourceId: string;
  /**
   * Messages of both levels. The row shows them all, but only those of level "ERROR" block the
   * act.
   */
  validationMessages: ValidationMessage[];
  /**
   * Passed on to the circles. It also hides the wound icon while the act has no recorded wound.
   */
  disabled: boolean;
  /** Whether the treatments of this row are open. */
  isActiveTreatment: boolean;
  /**
   * The row doesn't keep the open state itself, so the parent has to answer this call with a new
   * isActiveTreatment.
   */
  onActivateTreatment: () => void;
}

export const InterventionItem = ({
  intervention,
  index,
  patientResourceId,
  validationMessages,
  disabled,
  isActiveTreatment,
  onActivateTreatment,
}: Props) => {
  const { t } = useTranslation();
  const { container, item, text } = useStyles();
  // Set from two places, the refusal callback of useMarkIntervention and openWound, and cleared by
  // the dialog's button.
  const [isRefused, setIsRefused] = useState(false);
  const mark = useMarkIntervention(intervention, { onRefused: () => setIsRefused(true) });
  const { evaluateWound, recordWound } = useWoundCareIntervention(intervention);
  const { changeInterventions } = useInterventions();
  const addToVisit = useAddToVisit(patientResourceId);
  const { code, status, prescriptionInfo, carePlanResourceId, woundConditionResourceId } = intervention;
  const { interventionRequest } = intervention;
  // The index keeps two rows with the same description apart. For example, the description "Bath"
  // at index 2 gives "Bath.2", which the child components extend with their own suffixes.
  const testID = `${code.description}.${index}`;
  // Warnings don't count: one "WARNING" and no "ERROR" leaves zero errors, so the act isn't
  // blocked.
  const isBlocked = InterventionValidationUtil.getErrors(validationMessages).length > 0;
  const isWoundCare = VisitUtil.isWoundCareIntervention(code, true);
  // Wound care can come with an act in two ways: its code is in the set from the reference data,
  // or the code itself carries the flag.
  const withWoundCare = useAppSelector(selectWoundCareCodes).has(code.code) || code.withWoundcare;
  // Needs a care plan and an act with wound care. A recorded wound keeps its icon when the row is
  // disabled, but a new one can't be started from there. Boolean turns the ids in this expression
  // into a plain flag.
  const hasWoundIcon = Boolean(
    carePlanResourceId && (isWoundCare || withWoundCare) && (woundConditionResourceId || !disabled),
  );

  // The block is passed to mark instead of being tested here, so the hook can report a refusal
  // through onRefused.
  const handlePress = (pressed: MarkedStatus) => addToVisit(() => mark(pressed, isBlocked));
  // A recorded wound opens for evaluation even if the act has errors, because that path doesn't
  // mark the act here. Without a wound, errors lead to the dialog, and otherwise a new wound is
  // recorded.
  const openWound = () => {
    if (woundConditionResourceId) {
      evaluateWound();
    } else if (isBlocked) {
      // Recording a wound also marks the act as executed, so the errors that block marking have to
      // stop this path too.
      setIsRefused(true);
    } else {
      // The act is marked only when recordWound calls back with the wound fields, so both are
      // stored in one change. The update works on the list that changeInterventions passes in, not
      // on one captured by this render.
      recordWound(woundFields =>
        changeInterventions(present =>
          markIntervention(present, intervention, InterventionStatus.EXECUTED, woundFields),
        ),
      );
    }
  };

  // The index must be the act's position in the form's array, because the field error is looked up
  // under that path. useFieldError is a hook called inside this JSX, so no early return may come
  // before it. With a recorded wound, any right in EVALUATE_WOUND shows the icon, and without one
  // a right to create a wound is needed. The duration editor depends on isWoundCare alone, so
  // withWoundCare isn't enough for it.
  return (
    <View testID={testID} style={[container.bottomBorder, styles.row]}>
      <View style={container.flex}>
        <View style={styles.texts}>
          <Text testID={TASK_DESCRIPTION} style={[item.mainText, styles.name, disabled && text.label]}>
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
      <View style={styles.icons}>
        {hasWoundIcon && (
          <VisibleWhenPatientAccess
            checkList={woundConditionResourceId ? EVALUATE_WOUND : CREATE_WOUND_CONDITION}
            operation="OR"
          >
            <WoundCareIcon
              testID={testID}
              intervention={intervention}
              patientResourceId={patientResourceId}
              onPress={() => addToVisit(openWound)}
            />
          </VisibleWhenPatientAccess>
        )}
        {isWoundCare && interventionRequest && (
          <VisibleWhenPatientAccess checkList={DISPLAY_PRESCRIPTIONS}>
            <EditInterventionRequestDuration
              testID={testID}
              intervention={intervention}
              interventionRequest={interventionRequest}
              patientResourceId={patientResourceId}
            />
          </VisibleWhenPatientAccess>
        )}
        {carePlanResourceId && (
          <VisibleWhenPatientAccess checkList={DISPLAY_CAREPLAN}>
            <InterventionTreatments
              testID={testID}
              patientResourceId={patientResourceId}
              carePlanResourceId={carePlanResourceId}
              interventionRequest={interventionRequest}
              isActive={isActiveTreatment}
              onActivate={onActivateTreatment}
            />
          </VisibleWhenPatientAccess>
        )}
      </View>
      <InterventionValidationModal
        visible={isRefused}
        validationMessages={validationMessages}
        onOk={() => setIsRefused(false)}
      />
    </View>
  );
};

/**
 * The icons may wrap, which leaves room for the full-width list of treatments below them.
 */
const styles = StyleSheet.create({
  icons: { flexDirection: 'row', flexWrap: 'wrap', columnGap: SPACING.S },
  name: { fontWeight: '600' },
  row: { padding: SPACING.M },
  prescription: { marginTop: SPACING.S },
  texts: { flex: 1, gap: SPACING.XS, marginRight: SPACING.M },
});
