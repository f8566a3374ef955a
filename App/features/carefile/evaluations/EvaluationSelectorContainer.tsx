/*
 * Connects the list of evaluations to navigation within the patient's page. A tap opens the
 * overview of that evaluation, and the route params are handed on unchanged, so whatever the
 * overviews read from them must already be present when this screen is opened.
 */
import { useTranslation } from 'react-i18next';

import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { PatientPage } from '#/ui/components/PatientPage';
import { EvaluationSelector } from './EvaluationSelector';

export const EvaluationSelectorContainer = ({ route, navigation }: ScreenProps<'EvaluationsSelector'>) => {
  const { t } = useTranslation();
  return (
    <PatientPage patientResourceId={route.params.patientResourceId} title={t('patientFile.careFile.evaluations.title')}>
      <EvaluationSelector
        onPressKatz={() => navigation.navigate(Screens.KATZ_OVERVIEW, route.params)}
        onPressNorton={() => navigation.navigate(Screens.NORTON_OVERVIEW, route.params)}
        onPressPainad={() => navigation.navigate(Screens.PAINAD_OVERVIEW, route.params)}
      />
    </PatientPage>
  );
};
