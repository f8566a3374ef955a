/*
 * Lets the nurse pick a medication from search results and keeps the choice as one object in the
 * surrounding form. A first search without text fills the list when the field appears, and typing
 * starts further searches through the same `find`. The chosen option is derived from the form
 * value at each render, so the form remains the only place that holds the choice.
 */
import { useEffect, useEffectEvent } from 'react';
import { ReferenceDataAPI, type Medication } from '#/core/referenceData/ReferenceDataAPI';
import type { MedicationRequest } from '#/foundation/records/MedicationRequest';
import { LabelledField } from '#/ui/forms/LabelledField';
import { SelectInputField } from '#/ui/forms/SelectInputField';
import { useFormField } from '#/ui/forms/useFormField';
import { useLatestSearch } from '#/ui/forms/useLatestSearch';

interface Props {
  name: string;
  patientResourceId: string;
  label?: string;
  required?: boolean;
  placeholder?: string;
  testID?: string;
}

/**
 * The dosage may be null here, which the request itself doesn't provide for, because a choice has
 * to empty it explicitly.
 */
type Chosen = Omit<Partial<MedicationRequest>, 'dosage'> & { dosage: string | null };

/** A medication for the patient, searched in the reference list. */
export const MedicationFormField = ({ name, patientResourceId, label, required, placeholder, testID = '' }: Props) => {
  const { value, setValue, error } = useFormField<Chosen>(name);
  const { options, isLoading, hasFailed, search } = useLatestSearch<Medication>();

  // Only the content of the page that the search returns is offered, not what further pages may
  // hold.
  const find = (text?: string) => void search(async () => (await ReferenceDataAPI.searchMedication(text)).page.content);
  // `find` is a new function at each render. As an effect event it can stay out of the
  // dependencies, so the first search runs on mounting and not after every render.
  const findFirst = useEffectEvent(() => find());
  useEffect(() => findFirst(), []);

  const { medicationName, medicationCodes = [] } = value ?? {};
  // A saved medication need not be among the options, for example before the first search has
  // answered. It is then rebuilt from the name and codes in the form, so that the field doesn't
  // look empty.
  const chosen = medicationName
    ? (options.find(option => option.name === medicationName) ?? { name: medicationName, codes: medicationCodes })
    : undefined;
  // Clearing the field passes no medication, which leaves a value with nothing but a null dosage:
  // name, codes, description and patient are all gone.
  const handleChoice = (medication?: Medication) =>
    setValue({
      ...(medication && {
        medicationName: medication.name,
        description: medication.name,
        medicationCodes: medication.codes,
        patientResourceId,
      }),
      // Not undefined: the form would then keep the dosage of the previous medication.
      dosage: null,
    });

  return (
    <LabelledField label={label} required={required}>
      <SelectInputField<Medication>
        testID={testID}
        label={label}
        placeholder={placeholder}
        clearable
        translateItems={false}
        options={options}
        value={chosen}
        getDisplay={medication => medication.name}
        isLoading={isLoading}
        hasFailed={hasFailed}
        onSearch={find}
        onSelectionConfirmed={choice => handleChoice([choice].flat()[0])}
        error={error}
      />
    </LabelledField>
  );
};
