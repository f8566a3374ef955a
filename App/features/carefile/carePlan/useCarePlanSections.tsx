/*
 * Turns a care plan into the sections of its detail screen: prescriptions, wound care, problems,
 * goals without a problem, and treatments. Each section gets a name, a header, rows and perhaps a
 * placeholder, and is paired with the access rights it needs. The list then passes two filters,
 * first the rights and then whether there is anything to show. Treatment rows come from a separate
 * hook, as they also depend on the connection and on the right to update the plan. Presses on
 * problems, goals and treatments go back to the caller through the props.
 */
import { useContext, type ReactElement } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import {
  CREATE_NURSE_CONDITION,
  DISPLAY_GOAL,
  DISPLAY_MEDICAL_CONDITION,
  DISPLAY_PRESCRIPTIONS,
  UPDATE_CAREPLAN,
} from '#/core/accessRights/accessRightLists';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import type { CarePlan } from '#/foundation/records/CarePlan';
import type { Goal } from '#/foundation/records/Goal';
import type { NurseCondition } from '#/foundation/records/NurseCondition';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { CarePlanUtil } from '#/foundation/util/CarePlanUtil';
import { formatTreatment } from '#/foundation/util/formatTreatment';
import { keyExtractor } from '#/foundation/util/keyExtractor';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { SectionHeader } from '#/ui/components/SectionHeader';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { useStyles } from '#/ui/styles/useStyles';
import { PatientContext } from '#/features/context/PatientContext';
import { useHasAccess } from '#/features/context/useHasAccess';
import type { FileSection } from '#/features/carefile/FileSections';
import { renderPrescription } from '#/features/carefile/prescriptions/renderPrescription';
import { WoundCareList } from '#/features/carefile/woundCare/WoundCareList';
import { WoundCareTreatmentItem } from '#/features/visit/interventions/WoundCareTreatmentItem';
import { showArchivedMessage, isArchived } from './archivedCarePlan';
import { CarePlanDetailSections } from './CarePlanDetailSections';
import { GoalItem, ProblemItem } from './RecordItems';

const { ICON_SIZE, SPACING, TOUCH_AREA, TOUCH_SIZE } = LayoutConstants;
/**
 * These values name the sections and also serve as keys or test IDs inside them, so changing one
 * affects both.
 */
const { PRESCRIPTIONS, WOUNDCARE, PROBLEM, GOAL, TREATMENTS } = CarePlanDetailSections;

export interface CarePlanSections {
  patientResourceId: string;
  carePlan: CarePlan;
  onProblemPressed: (problem: NurseCondition) => void;
  onGoalPressed: (goal: Goal) => void;
  /** Receives the index in the care plan's `activities`. */
  onEditTreatment: (index: number) => void;
}

/**
 * Returns one row per treatment, in the order of `CarePlanUtil.getTreatments`, on which the index
 * arithmetic below relies.
 */
const useTreatmentRows = ({ carePlan, onEditTreatment }: CarePlanSections): ReactElement[] => {
  const { t } = useTranslation();
  const { secondaryText } = useColors();
  const hasAccess = useHasAccess(UPDATE_CAREPLAN);
  // The hook call stands first so that `&&` can't skip it: hooks must run in the same order on
  // every render.
  const canEdit = useCanPerformOnline() && hasAccess;
  const treatments = CarePlanUtil.getTreatments(carePlan);
  // The treatments of prescriptions come first and can't be edited here.
  const prescribed = treatments.length - (carePlan.activities?.length ?? 0);
  // Row numbers and indexes in `activities` differ by `prescribed`. With 5 treatments, 3 of them
  // in `activities`, `prescribed` is 2: rows 0 and 1 get no pencil, and the pencil of row 2 edits
  // index 0. An archived plan keeps its pencils, but pressing one shows the message instead of
  // opening the edit.
  return treatments.map((activity, index) => (
    <View key={index} style={[styles.treatment, index === 0 && styles.first]}>
      <View style={styles.activity}>
        <WoundCareTreatmentItem activity={activity} testId={TREATMENTS} />
      </View>
      {canEdit && index >= prescribed && (
        <PressableIcon
          icon={IconType.PENCIL}
          size={ICON_SIZE.SMALL}
          color={secondaryText}
          accessibilityLabel={`${t('iconName.pencil')}: ${formatTreatment(activity.codeText)}`}
          onPress={() => (isArchived(carePlan) ? showArchivedMessage() : onEditTreatment(index - prescribed))}
          style={TOUCH_AREA}
        />
      )}
    </View>
  ));
};

/** The sections of a care plan that the nurse may see. */
export const useCarePlanSections = (props: CarePlanSections): FileSection[] => {
  const { patientResourceId, carePlan, onProblemPressed, onGoalPressed } = props;
  const { t } = useTranslation();
  const colors = useColors();
  const { listEmpty } = useStyles().container;
  const { accessRights } = useContext(PatientContext);
  // Runs even if the section is filtered out later, because a hook can't be called conditionally.
  const treatments = useTreatmentRows(props);
  // Lists absent from the plan become empty, so the length checks and maps below need no further
  // tests.
  const { interventionRequests = [], woundConditions = [], nurseConditions = [], goals = [] } = carePlan;

  // Without `empty` there is no placeholder, and a section with no rows is then dropped at the
  // end. Prescriptions and wound care rely on this; the other three pass a text and so stay
  // visible when empty.
  const createSection = (name: string, title: string, rows: ReactElement[], empty?: string): FileSection => ({
    name,
    header: <SectionHeader label={title} />,
    rows,
    placeholder: empty ? <ListEmptyComponent testID={name} label={empty} containerStyle={listEmpty} /> : undefined,
  });
  // Prescriptions and wound care each put their whole list into a single row, while the other
  // sections have one row per record. The goal section takes only goals that aren't linked to a
  // problem, and an empty ID counts as no link. The treatments name no right in their check list.
  const sections = [
    {
      item: createSection(
        PRESCRIPTIONS,
        t('carePlanScreen.carePlanDetail.prescriptions.title'),
        interventionRequests.length > 0
          ? [
              <View key={PRESCRIPTIONS} style={styles.prescriptions}>
                {interventionRequests.map(request => renderPrescription(request, 'PRESCRIPTION_DATA', colors))}
              </View>,
            ]
          : [],
      ),
      checkList: DISPLAY_PRESCRIPTIONS,
    },
    {
      item: createSection(
        WOUNDCARE,
        t('carePlanScreen.carePlanDetail.woundCare.title'),
        woundConditions.length > 0
          ? [
              <WoundCareList
                key={WOUNDCARE}
                patientResourceId={patientResourceId}
                woundConditions={woundConditions}
                resourceId={carePlan.resourceId}
              />,
            ]
          : [],
      ),
      checkList: DISPLAY_MEDICAL_CONDITION,
    },
    {
      item: createSection(
        PROBLEM,
        t('carePlanScreen.carePlanDetail.problem.title'),
        nurseConditions.map((problem, index) => (
          <ProblemItem
            key={keyExtractor(problem, index)}
            testID={PROBLEM}
            problem={problem}
            onPress={() => onProblemPressed(problem)}
          />
        )),
        t('carePlanScreen.carePlanDetail.problem.listEmpty'),
      ),
      checkList: CREATE_NURSE_CONDITION,
    },
    {
      item: createSection(
        GOAL,
        t('carePlanScreen.carePlanDetail.otherGoal.title'),
        goals
          .filter(({ nurseConditionResourceId }) => !nurseConditionResourceId)
          .map((goal, index) => (
            <GoalItem key={keyExtractor(goal, index)} testID={GOAL} goal={goal} onPress={() => onGoalPressed(goal)} />
          )),
        t('carePlanScreen.carePlanDetail.otherGoal.listEmpty'),
      ),
      checkList: DISPLAY_GOAL,
    },
    {
      item: createSection(
        TREATMENTS,
        t('carePlanScreen.carePlanDetail.treatments.title'),
        treatments,
        t('carePlanScreen.carePlanDetail.treatments.listEmpty'),
      ),
      checkList: [],
    },
  ];
  // The rights come first, so a section they refuse doesn't return through its placeholder. Of the
  // sections that remain, an empty problem list stays because it has a placeholder, while an empty
  // prescription list has neither rows nor placeholder and goes.
  return AccessRightUtil.hasAccessList(sections, accessRights).filter(
    ({ rows, placeholder }) => rows.length > 0 || placeholder,
  );
};

/**
 * `activity` takes the free width, which puts the pencil at the end of the row. `minHeight` gives
 * rows without a pencil the same minimum height as those with one.
 */
const styles = StyleSheet.create({
  prescriptions: { paddingVertical: SPACING.XS },
  treatment: { flexDirection: 'row', alignItems: 'center', minHeight: TOUCH_SIZE, paddingHorizontal: SPACING.M },
  first: { marginTop: SPACING.S },
  activity: { flex: 1 },
});
