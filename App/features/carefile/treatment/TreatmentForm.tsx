/*
 * Lays out the treatment, its medication and the posology as fields that write straight into the
 * form around them. The medication field replaces the whole `medicationRequest` object, while the
 * posology field edits the `dosage` inside that same object. A new choice of medication therefore
 * also resets the posology, and the component watches the object to know whether a posology can be
 * typed at all.
 */
import { useWatch } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import { TreatmentActivity } from '#/foundation/codes/TreatmentActivity';
import type { MedicationRequest } from '#/foundation/records/MedicationRequest';
import { formatTreatment } from '#/foundation/util/formatTreatment';
import { SelectFormField } from '#/ui/forms/SelectFormField';
import { TextFormField } from '#/ui/forms/TextFormField';
import { TestIds } from '#/ui/testIds/TestIds';
import { MedicationFormField } from './MedicationFormField';

const ids = TestIds.treatmentForm;
/**
 * The options are the keys of the codes, shown through `formatTreatment`; a text outside this list
 * is accepted too.
 */
const CHOICES = Object.keys(TreatmentActivity);

interface Props {
  patientResourceId: string;
}

/** The fields of a treatment. Must be rendered inside the form of an `Activity`. */
export const TreatmentForm = ({ patientResourceId }: Props) => {
  const { t } = useTranslation();
  // Watching renders this component again when the medication changes, so the posology opens or
  // closes for editing at once. The value can be absent or null, hence the optional access below.
  const medication = useWatch({ name: 'medicationRequest' }) as Partial<MedicationRequest> | null | undefined;
  return (
    <>
      <SelectFormField
        name="codeText"
        testID={ids.TREATMENT_SELECT}
        label={t('treatmentFormScreen.treatment')}
        required
        freeTextAllowed
        translateItems={false}
        options={CHOICES}
        getDisplay={formatTreatment}
      />
      <MedicationFormField
        name="medicationRequest"
        testID={ids.MEDICATION_SELECT}
        label={t('treatmentFormScreen.medication')}
        patientResourceId={patientResourceId}
      />
      <TextFormField
        name="medicationRequest.dosage"
        testID={ids.POSOLOGY_TEXT_AREA}
        label={t('treatmentFormScreen.posology')}
        multiline
        numberOfLines={4}
        inputStyle={{ minHeight: 100 }}
        editable={Boolean(medication?.medicationName)}
      />
    </>
  );
};
