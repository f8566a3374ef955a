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
  /** Whether leaving the page asks for confirmation. */
  hasChanges: boolean;
  onLeave: () => void;
  canSave?: boolean;
  isSaving: boolean;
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
      // Without this, the focused field would still accept typing while saving.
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
      {/* An answer changed while saving would be lost. */}
      <View style={[flexContainer, isSaving && styles.saving]}>{children}</View>
    </View>
  );
};

const styles = StyleSheet.create({ saving: { opacity: 0.5, pointerEvents: 'none' } });
