/*
 * Turns problems, goals and results into the same kind of row. Each component translates the
 * record's status, picks the date that fits its type and takes the avatar from the author. Press
 * handler, icon and test ID pass straight through from the list.
 */
import { useTranslation } from 'react-i18next';

import { getTextColor, mapToColor } from '#/foundation/codes/AvatarColor';
import type { ClinicalStatus } from '#/foundation/codes/ClinicalStatus';
import type { LifeCycleStatus } from '#/foundation/codes/LifeCycleStatus';
import type { ResultStatus } from '#/foundation/codes/ResultStatus';
import type { Goal } from '#/foundation/records/Goal';
import type { NurseCondition } from '#/foundation/records/NurseCondition';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import type { Result } from '#/foundation/records/Result';
import { ConditionItem, type ConditionItemProps } from './ConditionItem';

/**
 * The props that the list may set. The rest of the row is derived from the record.
 */
type RowProps = Pick<ConditionItemProps, 'onPress' | 'icon' | 'testID'>;

const describeAuthor = (author?: PractitionerRole) => {
  // A record without an author, or an author without a practitioner, gives an undefined trigram
  // and colour instead of throwing.
  const { trigram, avatarColor } = author?.practitioner ?? {};
  return { trigram, trigramColor: mapToColor(avatarColor), trigramTextColor: getTextColor(avatarColor) };
};

export const ProblemItem = ({ problem, ...props }: RowProps & { problem: NurseCondition }) => {
  const { t } = useTranslation();
  // Translation keys are in lower case, so a status "ACTIVE" would look up
  // "carePlanScreen.clinicalStatus.active". The cast keeps the key typed, as toLowerCase returns a
  // plain string.
  const status = problem.clinicalStatus.toLowerCase() as Lowercase<ClinicalStatus>;
  return (
    <ConditionItem
      {...props}
      {...describeAuthor(problem.author)}
      date={problem.onsetDate}
      status={t(`carePlanScreen.clinicalStatus.${status}`)}
      title={problem.description}
      note={problem.note}
    />
  );
};

export const GoalItem = ({ goal, ...props }: RowProps & { goal: Goal }) => {
  const { t } = useTranslation();
  // A new life cycle status needs a matching lower-case translation key.
  const status = goal.lifeCycleStatus.toLowerCase() as Lowercase<LifeCycleStatus>;
  return (
    <ConditionItem
      {...props}
      {...describeAuthor(goal.author)}
      date={goal.startDate}
      status={t(`carePlanScreen.lifeCycleStatus.${status}`)}
      title={goal.description}
      note={goal.note}
    />
  );
};

/**
 * Results have no title, so the row shows status and note.
 */
export const ResultItem = ({ result, ...props }: RowProps & { result: Result }) => {
  const { t } = useTranslation();
  const status = result.status.toLowerCase() as Lowercase<ResultStatus>;
  return (
    <ConditionItem
      {...props}
      {...describeAuthor(result.author)}
      date={result.date}
      status={t(`carePlanScreen.resultStatus.${status}`)}
      note={result.note}
    />
  );
};
