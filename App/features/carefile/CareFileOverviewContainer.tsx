import { useContext } from 'react';
import type { ParametersOf } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { useCanOpen } from '#/ui/components/useCanOpen';
import { PatientContext } from '#/features/context/PatientContext';
import { CareFileOverview } from './CareFileOverview';

interface Props {
  patientResourceId: string;
  /** The open visit; absent when there is none. */
  visitResourceId?: string;
}

/** The way to all parts of a patient's file. */
export const CareFileOverviewContainer = ({ patientResourceId, visitResourceId }: Props) => {
  const { accessRights } = useContext(PatientContext);
  const canOpen = useCanOpen();

  const leadTo = <Name extends Screens>(screen: Name, ...parameters: ParametersOf<Name>) => {
    const open = canOpen(screen);
    return open && (() => open(...parameters));
  };
  const ofPatient = { patientResourceId };
  const ofVisit = { patientResourceId, visitResourceId };
  return (
    <CareFileOverview
      accessRights={accessRights}
      onPressAnamnesis={leadTo(Screens.ANAMNESIS_SELECTOR, ofVisit)}
      onPressCarePlan={leadTo(Screens.CAREPLAN_OVERVIEW, ofVisit)}
      onPressJournal={leadTo(Screens.JOURNAL_OVERVIEW, { patientId: patientResourceId })}
      onPressCareElements={leadTo(Screens.CARE_ELEMENT_OVERVIEW, ofVisit)}
      onPressMedicationScheme={leadTo(Screens.MEDICATION_SCHEME, ofPatient)}
      onPressAllergy={leadTo(Screens.ALLERGY_OVERVIEW, ofPatient)}
      onPressVitalParameters={leadTo(Screens.OBSERVATION_OVERVIEW, ofPatient)}
      onPressEvaluations={leadTo(Screens.EVALUATIONS_SELECTOR, ofVisit)}
      onPressPrescriptions={leadTo(Screens.PRESCRIPTION_OVERVIEW, ofPatient)}
      onPressDocuments={leadTo(Screens.DOCUMENT_OVERVIEW, ofPatient)}
      onPressNotes={leadTo(Screens.PATIENT_NOTE_OVERVIEW, ofPatient)}
    />
  );
};
