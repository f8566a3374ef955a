/*
 * Edits the fields of one goal: the problem it relates to, title, dates, status and note. The form
 * holds no copy of the goal. Each input shows the value from the props and reports its change as a
 * partial goal, which the owner must merge and pass back for the input to show it.
 */
import { useTranslation } from 'react-i18next';

import { goalStatuses } from '#/foundation/codes/carePlanStatusOptions';
import { ValueSet } from '#/foundation/codes/ValueSet';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import type { CarePlan } from '#/foundation/records/CarePlan';
import type { CodingType } from '#/foundation/records/CodingType';
import type { Goal } from '#/foundation/records/Goal';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateInputField } from '#/ui/forms/DateInputField';
import { Dropdown } from '#/ui/forms/Dropdown';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { TestIds } from '#/ui/testIds/TestIds';
import { DeleteButton } from './DeleteButton';
import { FieldPair } from './FieldPair';
import { NoteField } from './NoteField';
import { TitleField } from './TitleField';

interface Props {
  goal: Goal;
  /**
   * Supplies the problems that the goal can be related to.
   */
  carePlan: CarePlan;
  patientResourceId: string;
  /**
   * Codings already known to the app, handed to the title field along with the value set.
   */
  objectives?: readonly CodingType[];
  /**
   * Receives just the changed field, so merge it into the goal rather than replacing the goal with
   * it.
   */
  onGoalChanged: (fields: Partial<Goal>) => void;
  onDelete: () => void;
}

/**
 * The start date is required and has no clear action, while the end date can be reset to
 * undefined. Picked dates are converted to the international format before they are reported, so
 * the record holds text and not a date object.
 */
export const GoalForm = ({ goal, carePlan, patientResourceId, objectives, onGoalChanged, onDelete }: Props) => {
  const { t } = useTranslation();
  const ids = TestIds.goalForm;
  // Deletion is offered for a goal that has a resourceId, so not for one still being added. Its
  // results block it: with two results the length is truthy and the obstacle is set, while an
  // empty or undefined list gives no obstacle.
  return (
    <FieldScrollView>
      <Dropdown
        label="goalFormScreen.relatedTo"
        placeholder="goalFormScreen.notRelated"
        showEmptyLabel
        items={(carePlan.nurseConditions ?? []).map(({ identification, resourceId = '' }) => ({
          label: identification?.codeText ?? '',
          value: resourceId,
        }))}
        value={goal.nurseConditionResourceId}
        onPress={nurseConditionResourceId => onGoalChanged({ nurseConditionResourceId })}
      />
      <TitleField
        testID={ids.GOALS}
        label={t('goalFormScreen.goals')}
        value={goal.identification}
        onChange={identification => onGoalChanged({ identification })}
        valueSet={ValueSet.OBJECTIVE}
        knownCodings={objectives}
        patientResourceId={patientResourceId}
      />
      <FieldPair>
        <DateInputField
          label={t('startDate')}
          required
          selectedDate={goal.startDate}
          onDateSelected={date => onGoalChanged({ startDate: DateFormatter.formatToInternationalDate(date) })}
        />
        <DateInputField
          label={t('endDate')}
          selectedDate={goal.endDate}
          onDateSelected={date => onGoalChanged({ endDate: DateFormatter.formatToInternationalDate(date) })}
          onClear={() => onGoalChanged({ endDate: undefined })}
        />
      </FieldPair>
      <Dropdown
        label="goalFormScreen.status"
        required
        items={goalStatuses.map(({ label, value }) => ({ label: t(label), value }))}
        value={goal.lifeCycleStatus}
        onPress={lifeCycleStatus => onGoalChanged({ lifeCycleStatus })}
      />
      <NoteField label={t('description')} value={goal.note} onChange={note => onGoalChanged({ note })} />
      {goal.resourceId && (
        <DeleteButton
          testID={ids.DELETE}
          obstacle={goal.results?.length ? ErrorMessageKey.GOAL_NOT_DELETABLE : undefined}
          onPress={onDelete}
        />
      )}
    </FieldScrollView>
  );
};
