import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { Button } from '#/ui/components/Button';
import { ButtonBar } from '#/ui/forms/ButtonBar';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { ToggleField } from '#/ui/forms/ToggleField';

interface Props {
  /** What the nurse declares. */
  approval: string;
  isApproved: boolean;
  onApprove: (isApproved: boolean) => void;
  submit: string;
  canConfirm: boolean;
  onConfirm: () => void;
  testIds: { TOGGLE_CONSENT: string; CONFIRM_BUTTON: string };
  children?: ReactNode;
}

/** The nurse's word that the patient agrees, and what else is needed before it is sent. */
export const ConfirmationForm = ({
  approval,
  isApproved,
  onApprove,
  submit,
  canConfirm,
  onConfirm,
  testIds,
  children,
}: Props) => (
  <>
    <FieldScrollView>
      <ToggleField testID={testIds.TOGGLE_CONSENT} label={approval} toggled={isApproved} onToggle={onApprove} />
      {children}
    </FieldScrollView>
    <ButtonBar>
      <Button
        testID={testIds.CONFIRM_BUTTON}
        title={submit}
        styleType="flexible"
        containerStyle={styles.button}
        disabled={!isApproved || !canConfirm}
        // What she filled in stays here until it can be sent.
        unavailableOffline
        onPress={onConfirm}
      />
    </ButtonBar>
  </>
);

const styles = StyleSheet.create({ button: { flex: 1 } });
