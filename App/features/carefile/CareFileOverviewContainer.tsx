import { useContext } from 'react';
import type { ParametersOf } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { Spinner } from '#/ui/components/Spinner';
import { useCanOpen } from '#/ui/components/useCanOpen';
import { TestIds } from '#/ui/testIds/TestIds';
import { PatientContext } from '#/features/context/PatientContext';
import { CareFileOverview } from './CareFileOverview';

interface Props {
  patientResourceId: string;
  /** The open visit; absent when there is none. */
  visitResourceId?: string;
}

export const CareFileOverviewContainer = ({ patientResourceId, visitResourceId }: Props) => {
  const { accessRights, loadingAccessRights } = useContext(PatientContext);
  const canOpen = useCanOpen();
  if (loadingAccessRights) {
    return <Spinner testID={TestIds.anamnesis.SPINNER} />;
  }

  const linkTo = <Name extends Screens>(screen: Name, ...parameters: ParametersOf<Name>) => {
    const open = canOpen(screen);
    return open && (() => open(...parameters));
  };
  const patientParams = { patientResourceId };
  const visitParams = { patientResourceId, visitResourceId };
  return (
    <CareFileOverview
      accessRights={accessRights}
      onPressAnamnesis={linkTo(Screens.ANAMNESIS_SELECTOR, visitParams)}
      onPressCarePlan={linkTo(Screens.CAREPLAN_OVERVIEW, visitParams)}
      onPressJournal={linkTo(Screens.JOURNAL_OVERVIEW, { patientId: patientResourceId })}
      onPressCareElements={linkTo(Screens.CARE_ELEMENT_OVERVIEW, visitParams)}
      onPressMedicationScheme={linkTo(Screens.MEDICATION_SCHEME, patientParams)}
      onPressAllergy={linkTo(Screens.ALLERGY_OVERVIEW, patientParams)}
      onPressVitalParameters={linkTo(Screens.OBSERVATION_OVERVIEW, patientParams)}
      onPressEvaluations={linkTo(Screens.EVALUATIONS_SELECTOR, visitParams)}
      onPressPrescriptions={linkTo(Screens.PRESCRIPTION_OVERVIEW, patientParams)}
      onPressDocuments={linkTo(Screens.DOCUMENT_OVERVIEW, patientParams)}
      onPressNotes={linkTo(Screens.PATIENT_NOTE_OVERVIEW, patientParams)}
    />
  );
};
