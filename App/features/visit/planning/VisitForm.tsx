/*
 * Lays out the fields for planning a visit: date, time, executor, location and acts, below a
 * header with the patient. The fields find their values by name in the surrounding react-hook-form
 * context, so this component passes no values or change handlers. The acts are also watched here,
 * because their validation result is computed at this level and handed down to the field that
 * shows it.
 */
import { useWatch } from 'react-hook-form';
import { useTranslation } from 'react-i18next';

import type { Intervention } from '#/foundation/records/Intervention';
import type { Patient } from '#/foundation/records/Patient';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import { PractitionerFormatter } from '#/foundation/util/PractitionerFormatter';
import { DateFormField } from '#/ui/forms/DateFormField';
import { LabelFormField } from '#/ui/forms/LabelFormField';
import { TimeFormField } from '#/ui/forms/TimeFormField';
import { TestIds } from '#/ui/testIds/TestIds';
import { useInterventionValidation } from '#/features/visit/interventions/useInterventionValidation';
import { ExecutedLocationFormField } from './ExecutedLocationFormField';
import { InterventionsSelectFormField } from './InterventionsSelectFormField';
import { PatientInformation } from './PatientInformation';

const { CARE_GIVER, DATE, LOCATION, TIME } = TestIds.visitForm;

interface Props {
  /**
   * Used for the header. The location field and the act picker read `patient` from the form values
   * instead, so both must be the same patient.
   */
  patient: Patient;
  patientPhoto?: string;
}

/** Must be rendered inside a form whose values are the visit. */
export const VisitForm = ({ patient, patientPhoto }: Props) => {
  const { t } = useTranslation();
  // Watching renders this component again whenever the acts change, so the validation follows each
  // addition and removal.
  const interventions = useWatch({ name: 'interventions' }) as Intervention[];
  const validation = useInterventionValidation(interventions);
  return (
    <>
      <PatientInformation patient={patient} photo={patientPhoto} />
      <DateFormField name="date" label={t('visitDetailScreen.visit')} required restrictPastDates testID={DATE} />
      <TimeFormField name="time" label={t('visitForm.time')} required testID={TIME} />
      <LabelFormField<PractitionerRole>
        name="executor"
        label={t('visitForm.caretaker')}
        required
        getDisplay={PractitionerFormatter.formatName}
        testID={CARE_GIVER}
      />
      <ExecutedLocationFormField name="location" label="visitForm.location" required testID={LOCATION} />
      <InterventionsSelectFormField
        name="interventions"
        label={t('visitForm.interventions')}
        required
        validation={validation}
      />
    </>
  );
};
