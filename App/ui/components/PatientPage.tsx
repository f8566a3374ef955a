import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useStyles } from '#/ui/styles/useStyles';
import { MinimizedPatientHeader } from './MinimizedPatientHeader';
import { TitleWithActions } from './TitleWithActions';

interface Props {
  patientResourceId: string;
  /** A title bar with actions is the first child instead. */
  title?: string;
  /** Called by the back arrow. Default: goes back one screen. */
  onBack?: () => void;
  children: ReactNode;
}

/** The frame of a screen about a patient. */
export const PatientPage = ({ patientResourceId, title, onBack, children }: Props) => {
  const navigation = useNavigation();
  return (
    <View style={useStyles().container.container}>
      <MinimizedPatientHeader patientResourceId={patientResourceId} onLeftIconToggle={onBack ?? navigation.goBack} />
      {title && <TitleWithActions headerText={title} />}
      {children}
    </View>
  );
};
