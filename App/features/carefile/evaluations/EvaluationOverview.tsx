import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { MinimizedPatientHeader } from '#/ui/components/MinimizedPatientHeader';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { useStyles } from '#/ui/styles/useStyles';
import { ScoreHistory, type ScoreHistoryProps } from './ScoreHistory';

interface Props extends ScoreHistoryProps {
  patientResourceId: string;
  title: string;
  /** Absent when the nurse may not evaluate this patient. */
  onAdd?: () => void;
}

/** The history of one kind of evaluation, and the way to a new one. */
export const EvaluationOverview = ({ patientResourceId, title, onAdd, ...history }: Props) => {
  const { container, flexContainer } = useStyles();
  const navigation = useNavigation();
  return (
    <View style={container.container}>
      <MinimizedPatientHeader patientResourceId={patientResourceId} onLeftIconToggle={() => navigation.goBack()} />
      <TitleWithActions headerText={title} rightIcon={IconType.ADD} rightAction={onAdd} unavailableOffline />
      <View style={[flexContainer, container.column]}>
        <ScoreHistory {...history} />
      </View>
    </View>
  );
};
