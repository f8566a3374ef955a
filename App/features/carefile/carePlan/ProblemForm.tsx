/*
 * Edits the fields of one nursing problem: title, cooperation flag, dates, nature, clinical state,
 * causes, symptoms and description. Like the goal form, it keeps no state: inputs read from the
 * given condition and send back partial changes for the owner to merge. Deletion depends on a flag
 * carried by the record itself and not on anything counted here.
 */
import { useTranslation } from 'react-i18next';

import { clinicalStates, verificationStatusTypes } from '#/foundation/codes/carePlanStatusOptions';
import { ValueSet } from '#/foundation/codes/ValueSet';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import type { CodingType } from '#/foundation/records/CodingType';
import type { NurseCondition } from '#/foundation/records/NurseCondition';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { CheckboxField } from '#/ui/forms/CheckboxField';
import { DateInputField } from '#/ui/forms/DateInputField';
import { Dropdown } from '#/ui/forms/Dropdown';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { TestIds } from '#/ui/testIds/TestIds';
import { DeleteButton } from './DeleteButton';
import { FieldPair } from './FieldPair';
import { NoteField } from './NoteField';
import { TitleField } from './TitleField';

interface Props {
  /**
   * The current values, including edits not yet saved. A resourceId marks a problem that is
   * already stored.
   */
  nurseCondition: NurseCondition;
  /**
   * Known codings for the title field. They are optional, so the form can be shown without them.
   */
  conditionCodes?: readonly CodingType[];
  /**
   * Gets one changed field at a time. A cleared end date arrives as an explicit undefined, so the
   * merge must let undefined overwrite the earlier date.
   */
  onConditionChanged: (fields: Partial<NurseCondition>) => void;
  /**
   * Reachable only for a problem that has a resourceId and is marked as deletable.
   */
  onDelete: () => void;
}

export const ProblemForm = ({ nurseCondition, conditionCodes, onConditionChanged, onDelete }: Props) => {
  const { t } = useTranslation();
  // The default gives the checkbox a definite value when the record has none. An undefined flag
  // shows as unchecked, and the first press reports true. The deletable flag gets no default:
  // undefined counts as not deletable and so disables the button with an explanation.
  const { resourceId, treatedInCooperation = false, deletable } = nurseCondition;
  const ids = TestIds.problemForm;
  // Start date, nature and clinical state are marked as required, in line with the container's
  // check before saving. The options of both dropdowns hold translation keys, so their labels are
  // translated here while the values stay as codes.
  return (
    <FieldScrollView>
      <TitleField
        testID={ids.TITLE_INPUT}
        label={t('problemFormScreen.titleInputLabel')}
        value={nurseCondition.identification}
        onChange={identification => onConditionChanged({ identification })}
        valueSet={ValueSet.CONDITION}
        knownCodings={conditionCodes}
      />
      <CheckboxField
        label={t('patientRecord.treatedInCooperation')}
        checked={treatedInCooperation}
        onCheck={() => onConditionChanged({ treatedInCooperation: !treatedInCooperation })}
      />
      <FieldPair>
        <DateInputField
          label={t('startDate')}
          required
          selectedDate={nurseCondition.onsetDate}
          onDateSelected={date => onConditionChanged({ onsetDate: DateFormatter.formatToInternationalDate(date) })}
        />
        <DateInputField
          label={t('endDate')}
          selectedDate={nurseCondition.abatementDate}
          onDateSelected={date => onConditionChanged({ abatementDate: DateFormatter.formatToInternationalDate(date) })}
          onClear={() => onConditionChanged({ abatementDate: undefined })}
        />
      </FieldPair>
      <FieldPair>
        <Dropdown
          label="problemFormScreen.problemNature"
          required
          items={verificationStatusTypes.map(({ label, value }) => ({ label: t(label), value }))}
          value={nurseCondition.verificationStatus}
          onPress={verificationStatus => onConditionChanged({ verificationStatus })}
        />
        <Dropdown
          label="patientRecord.clinicalState"
          required
          items={clinicalStates.map(({ label, value }) => ({ label: t(label), value }))}
          value={nurseCondition.clinicalStatus}
          onPress={clinicalStatus => onConditionChanged({ clinicalStatus })}
        />
      </FieldPair>
      <NoteField
        label={t('problemFormScreen.etiology')}
        value={nurseCondition.dueToText}
        onChange={dueToText => onConditionChanged({ dueToText })}
      />
      <NoteField
        label={t('problemFormScreen.symptoms')}
        value={nurseCondition.evidenceText}
        onChange={evidenceText => onConditionChanged({ evidenceText })}
      />
      <NoteField label={t('description')} value={nurseCondition.note} onChange={note => onConditionChanged({ note })} />
      {resourceId && (
        <DeleteButton
          testID={ids.DELETE}
          obstacle={deletable ? undefined : ErrorMessageKey.CONDITION_NOT_DELETABLE}
          onPress={onDelete}
        />
      )}
    </FieldScrollView>
  );
};
