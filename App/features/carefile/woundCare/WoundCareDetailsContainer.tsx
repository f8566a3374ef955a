/*
 * Connects the wound's file to navigation: it takes the wound and the ids from the route, starts
 * the four loads and passes them on with a callback that opens the form. The wound is shown as it
 * stands in the route params, so a saved change appears only once the route gets new ones, which
 * the form takes care of by navigating back here with the saved wound.
 */
import { useTranslation } from 'react-i18next';

import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { PatientPage } from '#/ui/components/PatientPage';
import { useGordon } from '#/features/carefile/useGordon';
import { useMedicalConditions } from '#/features/carefile/useMedicalConditions';
import { useCarePlan } from '#/features/visit/interventions/useCarePlan';
import { useWoundJournal } from './useWoundJournal';
import { WoundCareDetails } from './WoundCareDetails';

export const WoundCareDetailsContainer = ({ navigation, route }: ScreenProps<'WoundCareDetails'>) => {
  const { patientResourceId, woundCondition, carePlanResourceId } = route.params;
  const { t } = useTranslation();
  // The wound's own care plan id comes first; the one from the route steps in only if that is null
  // or undefined. Passing the wound along is what makes the form change it instead of adding one.
  const openForm = () =>
    navigation.navigate(Screens.WOUNDCARE_FORM, {
      patientResourceId,
      carePlanId: woundCondition.carePlanResourceId ?? carePlanResourceId,
      woundCondition,
    });
  // The four hooks inside this JSX are called on every render because nothing returns earlier. An
  // early return above, or a condition around WoundCareDetails, would break the order of hooks.
  return (
    <PatientPage patientResourceId={patientResourceId} title={t('woundCareFileScreen.title')}>
      <WoundCareDetails
        patientResourceId={patientResourceId}
        woundCondition={woundCondition}
        carePlan={useCarePlan(patientResourceId, carePlanResourceId)}
        gordon={useGordon(patientResourceId)}
        antecedents={useMedicalConditions(patientResourceId)}
        woundJournal={useWoundJournal(patientResourceId, woundCondition.resourceId)}
        onEdit={openForm}
      />
    </PatientPage>
  );
};
