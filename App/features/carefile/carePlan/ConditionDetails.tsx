/*
 * Lays out one problem, its goals and the results of each goal as a scrolling list, with a
 * floating button for adding goals and results. It keeps no state of its own: the records come in
 * as props and every press goes back out through a callback. The user's access rights for the
 * patient, read from the context, decide which rows can be pressed and which add actions are
 * offered. The archived flag reaches just the floating button, so the caller has to guard the edit
 * callbacks itself.
 */
import { Fragment, useContext } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView } from 'react-native';

import {
  CREATE_GOAL,
  CREATE_RESULT,
  UPDATE_GOAL,
  UPDATE_NURSE_CONDITION,
  UPDATE_RESULT,
} from '#/core/accessRights/accessRightLists';
import type { AccessRight } from '#/core/accessRights/AccessRight';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import type { Goal } from '#/foundation/records/Goal';
import type { NurseCondition } from '#/foundation/records/NurseCondition';
import type { Result } from '#/foundation/records/Result';
import { IconType } from '#/foundation/theme/IconType';
import { useColors } from '#/foundation/theme/useColors';
import { keyExtractor } from '#/foundation/util/keyExtractor';
import { FloatingActionButton } from '#/ui/components/FloatingActionButton';
import { FloatingButtonSpace } from '#/ui/components/FloatingButtonSpace';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { SectionHeader } from '#/ui/components/SectionHeader';
import { useFabPadding } from '#/ui/styles/useFabPadding';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { PatientContext } from '#/features/context/PatientContext';
import { showArchivedMessage } from './archivedCarePlan';
import { GoalItem, ProblemItem, ResultItem } from './RecordItems';

interface Props {
  /**
   * Disables the floating button, whose press then shows the archived message. Rows stay
   * pressable.
   */
  isArchived: boolean;
  /**
   * When absent, the section shows an empty text and its header gets no test ID.
   */
  problem?: NurseCondition;
  goals: Goal[];
  onPressProblem: () => void;
  onEditGoalPressed: (goal: Goal) => void;
  onEditResultPressed: (result: Result) => void;
  onAddGoalPressed: () => void;
  onAddResultPressed: () => void;
  /**
   * Reports a press of the floating button itself; the chosen action has its own callback.
   */
  onPressFab: () => void;
}

const ids = TestIds.conditionDetail;

export const ConditionDetails = ({
  isArchived,
  problem,
  goals,
  onPressProblem,
  onEditGoalPressed,
  onEditResultPressed,
  onAddGoalPressed,
  onAddResultPressed,
  onPressFab,
}: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { container } = useStyles();
  const fabPadding = useFabPadding();
  const { accessRights } = useContext(PatientContext);
  // Without the right this gives undefined, and spreading undefined adds no props: the row then
  // has neither pencil nor onPress and can't be pressed.
  const getEditProps = (checkList: readonly AccessRight[], onPress: () => void) =>
    AccessRightUtil.hasAccess(accessRights, checkList) ? { icon: IconType.PENCIL, onPress } : undefined;

  // Pairs each add action with the rights it needs. If none remains for this user, the list is
  // empty and the button and its spacer are left out below.
  const actions = AccessRightUtil.hasAccessList(
    [
      {
        item: {
          icon: IconType.CHECKMARK,
          title: t('carePlanScreen.carePlanDetail.fab.addResult'),
          onPress: onAddResultPressed,
        },
        checkList: CREATE_RESULT,
      },
      {
        item: {
          icon: IconType.FLAG,
          title: t('carePlanScreen.carePlanDetail.fab.addGoal'),
          onPress: onAddGoalPressed,
        },
        checkList: CREATE_GOAL,
      },
    ],
    accessRights,
  );

  const renderEmpty = (label: string) => <ListEmptyComponent label={label} containerStyle={container.listEmpty} />;
  // One element reused above each goal and, when there are no goals, above the empty text.
  const goalHeader = <SectionHeader label={t('carePlanScreen.carePlanDetail.goal.title')} />;
  // The default covers both a goal whose results are undefined and the call without an argument.
  // Either way the header appears, followed by the empty text.
  const renderResults = (results: Result[] = []) => (
    <>
      <SectionHeader label={t('carePlanScreen.carePlanDetail.result.title')} backgroundColor={colors.carePlanResult} />
      {results.length === 0 && renderEmpty(t('carePlanScreen.carePlanDetail.result.listEmpty'))}
      {results.map((result, index) => (
        <ResultItem
          key={keyExtractor(result, index)}
          testID={ids.RESULTS}
          result={result}
          {...getEditProps(UPDATE_RESULT, () => onEditResultPressed(result))}
        />
      ))}
    </>
  );

  // Headers repeat per goal: two goals, the first with one result and the second with none, give
  // goal header, goal, result header, result, then goal header, goal, result header, empty text.
  // With no goals, both headers still appear once, each with its empty text.
  return (
    <>
      <ScrollView tabIndex={0} contentContainerStyle={[container.column, fabPadding]}>
        <SectionHeader
          testID={problem && ids.PROBLEM_SECTION_HEADER}
          label={t('carePlanScreen.carePlanDetail.problem.title')}
        />
        {problem ? (
          <ProblemItem
            testID={ids.PROBLEM}
            problem={problem}
            {...getEditProps(UPDATE_NURSE_CONDITION, onPressProblem)}
          />
        ) : (
          renderEmpty(t('carePlanScreen.carePlanDetail.problem.listEmpty'))
        )}
        {goals.map((goal, index) => (
          <Fragment key={keyExtractor(goal, index)}>
            {goalHeader}
            <GoalItem testID={ids.GOALS} goal={goal} {...getEditProps(UPDATE_GOAL, () => onEditGoalPressed(goal))} />
            {renderResults(goal.results)}
          </Fragment>
        ))}
        {goals.length === 0 && (
          <>
            {goalHeader}
            {renderEmpty(t('carePlanScreen.carePlanDetail.goal.listEmpty'))}
            {renderResults()}
          </>
        )}
      </ScrollView>
      {actions.length > 0 && (
        <>
          <FloatingButtonSpace />
          <FloatingActionButton
            actions={actions}
            disabled={isArchived}
            onPressDisabled={showArchivedMessage}
            onPress={onPressFab}
          />
        </>
      )}
    </>
  );
};
