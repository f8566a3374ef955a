/*
 * Builds the action sheet entries for adding records to a care plan and for creating reports from
 * it. Each candidate pairs a visible item with the list of access rights it needs, and
 * `AccessRightUtil.hasAccessList` reduces the candidates to items, using the rights from
 * `PatientContext`. The press handlers come from the caller, so nothing here navigates or sends a
 * request.
 */
import { useContext } from 'react';
import { useTranslation } from 'react-i18next';

import {
  CREATE_GOAL,
  CREATE_NURSE_CONDITION,
  CREATE_PATIENT_DOCUMENTS,
  UPDATE_CAREPLAN,
} from '#/core/accessRights/accessRightLists';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { IconType } from '#/foundation/theme/IconType';
import type { SheetAction } from '#/ui/components/ActionSheet';
import { TestIds } from '#/ui/testIds/TestIds';
import { PatientContext } from '#/features/context/PatientContext';

export interface CarePlanActions {
  /**
   * Leaves out both reports whatever the rights are; the three actions that add a record don't
   * depend on it.
   */
  disableCreateReports: boolean;
  onAddProblem: () => void;
  onAddGoal: () => void;
  onAddTreatment: () => void;
  onCreateWoundCareReport: () => void;
  onCreateReferenceNurseVisitReport: () => void;
}

/** What the nurse may add to a care plan. */
export const useCarePlanActions = (props: CarePlanActions): SheetAction[] => {
  const { t } = useTranslation();
  const { accessRights } = useContext(PatientContext);
  const ids = TestIds.carePlanItem;
  // Each of these has its own check list, so one can be offered without the others.
  const actions = [
    {
      item: {
        testID: ids.ADD_TREATMENT,
        icon: IconType.TREATMENT,
        label: t('carePlanScreen.carePlanDetail.actions.addTreatment'),
        onPress: props.onAddTreatment,
      },
      // Adding a treatment updates the whole care plan.
      checkList: UPDATE_CAREPLAN,
    },
    {
      item: {
        testID: ids.ADD_GOAL,
        icon: IconType.FLAG,
        label: t('carePlanScreen.carePlanDetail.actions.addGoal'),
        onPress: props.onAddGoal,
      },
      checkList: CREATE_GOAL,
    },
    {
      item: {
        testID: ids.ADD_PROBLEM,
        icon: IconType.ATTACHMENT,
        label: t('carePlanScreen.carePlanDetail.actions.addProblem'),
        onPress: props.onAddProblem,
      },
      checkList: CREATE_NURSE_CONDITION,
    },
  ];
  // Both reports share one check list, so the rights admit or drop them together.
  const reports = [
    {
      item: {
        testID: ids.CREATE_WOUNDCARE_REPORT,
        icon: IconType.WOUNDCARE,
        label: t('carePlanScreen.carePlanDetail.actions.createWoundCareReport'),
        onPress: props.onCreateWoundCareReport,
      },
      checkList: CREATE_PATIENT_DOCUMENTS,
    },
    {
      item: {
        testID: ids.CREATE_REFERENCE_NURSE_VISIT_REPORT,
        icon: IconType.EDIT_NOTE,
        label: t('carePlanScreen.carePlanDetail.actions.createReferenceNurseVisitReport'),
        onPress: props.onCreateReferenceNurseVisitReport,
      },
      checkList: CREATE_PATIENT_DOCUMENTS,
    },
  ];
  // The flag is applied before the rights: with reports disabled three candidates are checked,
  // otherwise five.
  return AccessRightUtil.hasAccessList<SheetAction>(
    [...actions, ...(props.disableCreateReports ? [] : reports)],
    accessRights,
  );
};
