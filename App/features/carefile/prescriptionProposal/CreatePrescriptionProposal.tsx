/*
 * Renders the fields of a prescription proposal and adds or removes some of them as the nurse
 * makes choices. It holds no values itself: the fields are bound by name to the surrounding
 * react-hook-form, and the component watches that form to decide what to show. Fields that appear
 * because of a choice are wrapped in AddedFields, which gives them an altered view of the form's
 * state so that they don't start with an error. The options for the act come from
 * useInterventionChoices, unless the act is fixed.
 */
import { useContext, useState, type ReactNode } from 'react';
import { FormProvider, useFormContext, useFormState, useWatch } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { EndOfPrescriptionType } from '#/foundation/codes/EndOfPrescriptionType';
import { ProposalFrequency } from '#/foundation/codes/ProposalFrequency';
import type { PrescriptionProposal } from '#/foundation/records/PrescriptionProposal';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { DateFormField } from '#/ui/forms/DateFormField';
import { DropDownFormField } from '#/ui/forms/DropDownFormField';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { SegmentedControlFormField } from '#/ui/forms/SegmentedControlFormField';
import { SelectFormField } from '#/ui/forms/SelectFormField';
import { TextFormField } from '#/ui/forms/TextFormField';
import { TestIds } from '#/ui/testIds/TestIds';
import { PatientContext } from '#/features/context/PatientContext';
import { InterventionFormatter } from '#/features/visit/interventions/InterventionFormatter';
import { defineIntervalLabel, getIntervalItems } from './defineIntervalLabel';
import { useInterventionChoices } from './useInterventionChoices';

const ids = TestIds.prescriptionProposalForm;

/** Fields that a choice adds. An empty one isn't red before the nurse has tried to save it. */
const AddedFields = ({ children }: { children: ReactNode }) => {
  // This is the form of the nearest provider, which the provider below wraps for the children
  // only. Fields outside AddedFields keep the unaltered form.
  const form = useFormContext();
  // Reading submitCount here subscribes the component to it, so an attempt to save renders the
  // fields again and can reveal their errors.
  const { submitCount } = useFormState();
  // State keeps the count from the moment of mounting and ignores later values. Fields added after
  // one failed attempt start with firstCount 1: as 1 > 1 is false, an empty field shows no error.
  // The next attempt makes it 2 > 1, and the error appears.
  const [firstCount] = useState(submitCount);
  const getFieldState: typeof form.getFieldState = name => {
    // Only the error is left out of what the children read. The validation itself is untouched, so
    // an empty required field still blocks saving. Once a field has a value, its error is passed
    // on at once.
    const state = form.getFieldState(name);
    return submitCount > firstCount || form.getValues(name) ? state : { ...state, error: undefined };
  };
  // The override must come after the spread, or the form's own getFieldState would replace it.
  return (
    <FormProvider {...form} getFieldState={getFieldState}>
      {children}
    </FormProvider>
  );
};

interface Props {
  /** Whether the act is shown but can't be changed. */
  hasFixedIntervention?: boolean;
}

/** The fields of a proposal. Must be rendered inside the form of a `PrescriptionProposal`. */
export const CreatePrescriptionProposal = ({ hasFixedIntervention = false }: Props) => {
  const { t } = useTranslation();
  const { patientResourceId } = useContext(PatientContext);
  // With a fixed act no patient is passed, so the hook has nothing to load and its search gives an
  // empty list.
  const choices = useInterventionChoices(hasFixedIntervention ? undefined : patientResourceId);
  // Without a name, useWatch follows the whole form, so a change in any field renders this
  // component again. The cast is partial because values may still be missing.
  const { frequencyType, periodUnit, endOfPrescriptionType } = useWatch() as Partial<PrescriptionProposal>;

  // Both uses of AddedFields must mount anew when their choice changes, because that is when
  // firstCount is taken. The first one does so by being rendered only for REPEAT. The second is
  // always present and gets the choice as its key, so going from DATE to TIMES replaces it. The
  // label of the count field turns a null periodUnit into undefined, since the default unit of
  // defineIntervalLabel applies to undefined alone.
  return (
    <>
      <SelectFormField
        name="code"
        testID={ids.INTERVENTION_SELECT}
        label={t('prescriptionProposalForm.intervention.label')}
        placeholder={t('prescriptionProposalForm.intervention.placeholder')}
        required
        translateItems={false}
        disabled={hasFixedIntervention}
        options={choices}
        getDisplay={InterventionFormatter.formatOption}
      />
      <DateFormField name="startDate" label={t('prescriptionProposalForm.startDate.label')} required />
      <SegmentedControlFormField
        name="frequencyType"
        label={t('prescriptionProposalForm.frequencyType.label')}
        required
        items={Object.values(ProposalFrequency)}
        getLabel={item => t(`prescriptionProposalForm.frequencyType.${item as ProposalFrequency}`)}
      />
      {frequencyType === ProposalFrequency.REPEAT && (
        <AddedFields>
          <InputWithLabel
            label={t('prescriptionProposalForm.repeatEveryAmount.label')}
            required
            testID={`${ids.REPEAT_EVERY_AMOUNT}_label`}
            containerStyle={styles.row}
          >
            <View style={styles.half}>
              <TextFormField
                name="period"
                testID={ids.REPEAT_EVERY_AMOUNT}
                aria-label={t('prescriptionProposalForm.repeatEveryAmount.label')}
                keyboardType="numeric"
              />
            </View>
            <View style={[styles.half, styles.withoutMargin]}>
              <DropDownFormField
                name="periodUnit"
                testID={ids.REPEAT_EVERY_INTERVAL}
                placeholder="prescriptionProposalForm.repeatEveryInterval.placeholder"
                required
                items={getIntervalItems()}
              />
            </View>
          </InputWithLabel>
          <TextFormField
            name="count"
            testID={ids.REPEAT_AMOUNT_PER_INTERVAL}
            label={t('prescriptionProposalForm.repeatAmountPerInterval.label', {
              interval: defineIntervalLabel(periodUnit ?? undefined),
            })}
            required
            keyboardType="numeric"
          />
        </AddedFields>
      )}
      <SegmentedControlFormField
        name="endOfPrescriptionType"
        label={t('prescriptionProposalForm.endOfPrescriptionType.label')}
        required
        items={Object.values(EndOfPrescriptionType)}
        getLabel={item => t(`prescriptionProposalForm.endOfPrescriptionType.${item as EndOfPrescriptionType}`)}
      />
      <AddedFields key={endOfPrescriptionType}>
        {endOfPrescriptionType === EndOfPrescriptionType.DATE && (
          <DateFormField
            name="endDate"
            testID={ids.END_DATE}
            label={t('prescriptionProposalForm.endDate.label')}
            required
          />
        )}
        {endOfPrescriptionType === EndOfPrescriptionType.TIMES && (
          <TextFormField
            name="quantity"
            testID={ids.END_AFTER_TIMES}
            label={t('prescriptionProposalForm.endAfterTimes.label')}
            required
            keyboardType="numeric"
          />
        )}
      </AddedFields>
    </>
  );
};

/**
 * Both halves have flex 1, so they share equally the width that the gap leaves.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: LayoutConstants.SPACING.S },
  half: { flex: 1 },
  // Cancels the margin that a dropdown adds for its label.
  withoutMargin: { marginVertical: -LayoutConstants.SPACING.S },
});
