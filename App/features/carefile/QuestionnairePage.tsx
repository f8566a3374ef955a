import { useEffect, type ReactNode } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { MinimizedPatientHeader } from '#/ui/components/MinimizedPatientHeader';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { useBackButton } from '#/ui/forms/useBackButton';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  patientResourceId: string;
  title: string;
  /** Asks before the page is left. */
  hasChanges: boolean;
  onLeave: () => void;
  canSave?: boolean;
  isSaving: boolean;
  /** Absent when the nurse may only read. */
  onSave?: () => void;
  /** Whether the checkmark itself tells that it needs a connection. */
  unavailableOffline?: boolean;
  children: ReactNode;
}

/** Questions about a patient under a title bar with the checkmark that saves the answers. */
export const QuestionnairePage = ({
  patientResourceId,
  title,
  hasChanges,
  onLeave,
  canSave = true,
  isSaving,
  onSave,
  unavailableOffline = true,
  children,
}: Props) => {
  const { container, flexContainer } = useStyles();
  useBackButton(onLeave, hasChanges);
  useEffect(() => {
    if (isSaving) {
      // A field with the focus goes on taking letters, whatever lies over it.
      Keyboard.dismiss();
    }
  }, [isSaving]);
  return (
    <View style={container.container}>
      <MinimizedPatientHeader
        patientResourceId={patientResourceId}
        shouldTriggerDiscardChangesAlert={hasChanges}
        onLeftIconToggle={onLeave}
      />
      <TitleWithActions
        headerText={title}
        rightIcon={IconType.CHECKMARK}
        rightAction={onSave}
        disabled={!canSave}
        loading={isSaving}
        unavailableOffline={unavailableOffline}
      />
      {/* An answer changed now would not be in what is being sent. */}
      <View style={[flexContainer, isSaving && styles.saving]}>{children}</View>
    </View>
  );
};

const styles = StyleSheet.create({ saving: { opacity: 0.5, pointerEvents: 'none' } });
