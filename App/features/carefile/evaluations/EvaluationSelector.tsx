/*
 * Lists the three evaluations as rows and reports a tap through the callback that belongs to the
 * row. Navigation is left to the parent, so this component needs no route. The rows differ only in
 * test id, title and callback; each one is marked as unavailable offline.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView } from 'react-native';

import { NavigationListItem } from '#/ui/components/NavigationListItem';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

interface Props {
  onPressKatz: () => void;
  onPressNorton: () => void;
  onPressPainad: () => void;
}

export const EvaluationSelector = ({ onPressKatz, onPressNorton, onPressPainad }: Props) => {
  const { t } = useTranslation();
  const { container } = useStyles();
  // The test id is also the React key of the row, so two rows must not share one.
  const rows = [
    { testID: TestIds.evaluations.KATZ, title: t('patientFile.careFile.evaluations.katz'), onPress: onPressKatz },
    { testID: TestIds.evaluations.NORTON, title: t('nortonScreen.title'), onPress: onPressNorton },
    { testID: TestIds.evaluations.PAINAD, title: t('painadScreen.title'), onPress: onPressPainad },
  ];
  return (
    <ScrollView bounces={false} overScrollMode="never" contentContainerStyle={container.column}>
      {rows.map(row => (
        <NavigationListItem key={row.testID} {...row} unavailableOffline />
      ))}
    </ScrollView>
  );
};
