import type { ReactNode } from 'react';
import { View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { PatientPage } from '#/ui/components/PatientPage';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { useIsSaving } from '#/ui/components/useIsSaving';
import { useFormGuard } from '#/ui/forms/useFormGuard';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  patientResourceId: string;
  title: string;
  subtitle?: string;
  /** Whether closing the page asks for confirmation. */
  hasChanges: boolean;
  onLeave: () => void;
  canSave?: boolean;
  /** Absent when the nurse may only read. */
  onSave?: () => void;
  /** Whether the checkmark shows offline that it needs a connection. */
  unavailableOffline?: boolean;
  children: ReactNode;
}

/** A form page about a patient, with a checkmark in the title bar to save. */
export const QuestionnairePage = ({
  patientResourceId,
  title,
  subtitle,
  hasChanges,
  onLeave,
  canSave = true,
  onSave,
  unavailableOffline = true,
  children,
}: Props) => {
  const { flexContainer } = useStyles();
  const goBack = useFormGuard(() => hasChanges, onLeave);
  return (
    <PatientPage patientResourceId={patientResourceId} onBack={goBack}>
      <TitleWithActions
        headerText={title}
        subHeaderText={subtitle}
        rightIcon={IconType.CHECKMARK}
        rightAction={onSave}
        disabled={!canSave}
        loading={useIsSaving()}
        unavailableOffline={unavailableOffline}
      />
      <View style={flexContainer}>{children}</View>
    </PatientPage>
  );
};
