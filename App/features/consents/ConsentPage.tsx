import { useState, type ReactNode } from 'react';
import { View } from 'react-native';

import { MinimizedPatientHeader } from '#/ui/components/MinimizedPatientHeader';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { useStyles } from '#/ui/styles/useStyles';
import { IcTrInformation, type InformationTexts } from './IcTrInformation';

interface Props {
  patientResourceId: string;
  /** Where the texts of this page begin. */
  texts: InformationTexts;
  title: string;
  onCancel: () => void;
  testIds: { CONTENT: string; SHOW_NEXT: string };
  /** Follows once the nurse has gone through the information. */
  children: ReactNode;
}

export const ConsentPage = ({ patientResourceId, texts, title, onCancel, testIds, children }: Props) => {
  const { container } = useStyles();
  const [isInformed, setIsInformed] = useState(false);
  return (
    <View style={container.container}>
      <MinimizedPatientHeader patientResourceId={patientResourceId} onLeftIconToggle={onCancel} />
      <TitleWithActions headerText={title} />
      {isInformed ? (
        children
      ) : (
        <IcTrInformation texts={texts} testIds={testIds} onContinue={() => setIsInformed(true)} />
      )}
    </View>
  );
};
