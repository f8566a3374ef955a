import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { MinimizedPatientHeader } from '#/ui/components/MinimizedPatientHeader';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { useStyles } from '#/ui/styles/useStyles';
import { EvaluationSelector } from './EvaluationSelector';

export const EvaluationSelectorContainer = ({ route, navigation }: ScreenProps<'EvaluationsSelector'>) => {
  const { t } = useTranslation();
  const { container } = useStyles();
  return (
    <View style={container.container}>
      <MinimizedPatientHeader
        patientResourceId={route.params.patientResourceId}
        onLeftIconToggle={() => navigation.goBack()}
      />
      <TitleWithActions headerText={t('patientFile.careFile.evaluations.title')} />
      <EvaluationSelector
        onPressKatz={() => navigation.navigate(Screens.KATZ_OVERVIEW, route.params)}
        onPressNorton={() => navigation.navigate(Screens.NORTON_OVERVIEW, route.params)}
        onPressPainad={() => navigation.navigate(Screens.PAINAD_OVERVIEW, route.params)}
      />
    </View>
  );
};
