/*
 * Edits one result: the goal it evaluates, its date, status and description. Values come from the
 * props, and each change goes back as a partial result for the owner to merge. Nothing is checked
 * here beyond marking the required fields.
 */
import { useTranslation } from 'react-i18next';

import { resultStates } from '#/foundation/codes/carePlanStatusOptions';
import type { Goal } from '#/foundation/records/Goal';
import type { Result } from '#/foundation/records/Result';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateInputField } from '#/ui/forms/DateInputField';
import { Dropdown } from '#/ui/forms/Dropdown';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { TestIds } from '#/ui/testIds/TestIds';
import { DeleteButton } from './DeleteButton';
import { NoteField } from './NoteField';

interface Props {
  /**
   * The delete button appears once this has a resourceId. No obstacle is passed, so it is enabled
   * whenever it is shown.
   */
  result: Result;
  /** The goals that the result can evaluate. */
  goals: Goal[];
  /**
   * Gets the changed field alone, with dates already converted to the international format.
   */
  onResultChanged: (fields: Partial<Result>) => void;
  onDelete: () => void;
}

/**
 * The goal dropdown can report undefined as its selection, which the default turns into '', so
 * goalResourceId is sent as a string in either case. Goals are listed by description, and one
 * without a description gets an empty label.
 */
export const ResultForm = ({ result, goals, onResultChanged, onDelete }: Props) => {
  const { t } = useTranslation();
  return (
    <FieldScrollView>
      <Dropdown
        label="carePlanScreen.carePlanDetail.goal.title"
        placeholder="carePlanScreen.carePlanDetail.goal.placeholder"
        required
        showEmptyLabel
        items={goals.map(({ description = '', resourceId = '' }) => ({ label: description, value: resourceId }))}
        value={result.goalResourceId}
        onPress={(goalResourceId = '') => onResultChanged({ goalResourceId })}
      />
      <DateInputField
        label={t('date')}
        required
        selectedDate={result.date}
        onDateSelected={date => onResultChanged({ date: DateFormatter.formatToInternationalDate(date) })}
      />
      <Dropdown
        label="status"
        required
        items={resultStates.map(({ label, value }) => ({ label: t(label), value }))}
        value={result.status}
        onPress={status => onResultChanged({ status })}
      />
      <NoteField label={t('description')} value={result.note} onChange={note => onResultChanged({ note })} />
      {result.resourceId && <DeleteButton testID={TestIds.resultForm.DELETE} onPress={onDelete} />}
    </FieldScrollView>
  );
};
