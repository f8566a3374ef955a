/*
 * Lets the nurse pick why a visit is cancelled, from a list or in her own words, and confirm or
 * reset. The parent owns the reason, and its type carries the choice: an array means a listed
 * code, a string means the "other reason" text. Row presses and typing report a new reason
 * upwards, and the selected row follows from what comes back. The action says which button is
 * waiting for a request.
 */
import { useRef, type ComponentRef } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, Text, type TextInput, View } from 'react-native';

import type { VisitCancellation } from '#/data/workList/prepareVisit';
import type { ReferenceDataConcept } from '#/foundation/records/ReferenceDataConcept';
import { mapToStatusReasonCode } from '#/foundation/records/StatusReasonCode';
import { TEXT_LIMIT } from '#/foundation/schema/schemaBuilders';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Button } from '#/ui/components/Button';
import { Divider } from '#/ui/components/Divider';
import { ButtonBar } from '#/ui/forms/ButtonBar';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { OptionItem } from '#/ui/forms/OptionItem';
import { TextInputField } from '#/ui/forms/TextInputField';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import type { CancelVisitAction } from './CancelVisitAction';

const { SPACING } = LayoutConstants;
const { CONFIRM_BUTTON, INPUT, RESET_BUTTON } = TestIds.cancelVisitScreen;
// The keyboard opens after the row has been rendered as selected.
const FOCUS_DELAY = 100;

interface Props {
  /** Codes from the list, or the text of "other reason". */
  reason: VisitCancellation['reason'];
  /**
   * Gets an array of one code for a listed reason, and a string for the nurse's own text. An empty
   * string means that her own text is selected but not filled in yet.
   */
  onReasonChanged: (reason: VisitCancellation['reason']) => void;
  statusReasons: ReferenceDataConcept[];
  /**
   * Has an effect only while the nurse's own text is selected.
   */
  showEnterReasonError: boolean;
  /**
   * The button of the running request shows that it is loading, and the other one is disabled, so
   * the two can't be started side by side.
   */
  action: CancelVisitAction;
  /** True for a visit that is already cancelled. */
  canReset: boolean;
  onConfirm: () => void;
  onReset: () => void;
}

export const CancelVisit = ({
  reason,
  onReasonChanged,
  statusReasons,
  showEnterReasonError,
  action,
  canReset,
  onConfirm,
  onReset,
}: Props) => {
  const { t } = useTranslation();
  const { text } = useStyles();
  const input = useRef<ComponentRef<typeof TextInput>>(null);
  // Undefined means that the text row isn't selected, whereas '' means selected and still empty.
  // The checks below therefore compare with undefined; a truthiness test would deselect the row as
  // soon as the text is emptied.
  const otherReason = typeof reason === 'string' ? reason : undefined;
  // Only the first code marks a row. An empty array gives undefined, and then no listed reason is
  // selected.
  const code = typeof reason === 'string' ? undefined : reason[0]?.code;

  // Runs when the row is pressed and again when the input gets the focus, so it must not overwrite
  // anything: with 'abc' as reason nothing happens, with a listed code the reason becomes ''.
  const selectOther = () => {
    if (otherReason === undefined) {
      onReasonChanged('');
    }
  };

  // A visit that isn't cancelled yet gets the warning and a single confirm button. One that is
  // gets the reset button, and confirming then means changing the reason.
  return (
    <>
      <FieldScrollView contentStyle={styles.list}>
        {!canReset && (
          <>
            <Text style={[text.value, styles.warning]}>{t('visitTabScreen.dialog.cancelVisit.message')}</Text>
            <Divider />
          </>
        )}
        {statusReasons.map((statusReason, index) => (
          <OptionItem
            key={statusReason.code}
            item={statusReason.description}
            translateItem={false}
            index={index}
            isSelected={statusReason.code === code}
            showDivider
            onPress={() => {
              // An input that kept the focus would let further typing replace the chosen code with
              // text again.
              Keyboard.dismiss();
              // Replaces the whole reason, so text typed earlier under "other reason" is dropped.
              onReasonChanged([mapToStatusReasonCode(statusReason)]);
            }}
          />
        ))}
        <OptionItem
          item="cancelVisitScreen.otherReason"
          index={statusReasons.length}
          isSelected={otherReason !== undefined}
          onPress={() => {
            selectOther();
            // The optional call covers a screen that has closed before the timer fires.
            setTimeout(() => input.current?.focus(), FOCUS_DELAY);
          }}
        >
          <View style={styles.input}>
            <TextInputField
              ref={input}
              testID={INPUT}
              aria-label={t('cancelVisitScreen.otherReason')}
              multiline
              blurOnSubmit
              maxLength={TEXT_LIMIT}
              value={otherReason}
              onFocus={selectOther}
              onChangeText={onReasonChanged}
              error={
                showEnterReasonError && otherReason !== undefined
                  ? t('cancelVisitScreen.noReasonEnteredError')
                  : undefined
              }
            />
          </View>
        </OptionItem>
      </FieldScrollView>
      <ButtonBar>
        {canReset && (
          <Button
            testID={RESET_BUTTON}
            actionType="warning"
            styleType="flexible"
            containerStyle={styles.button}
            title={t('cancelVisitScreen.resetVisit')}
            loading={action === 'RESETTING_VISIT'}
            disabled={action === 'CONFIRMING_REASON'}
            onPress={onReset}
          />
        )}
        <Button
          testID={CONFIRM_BUTTON}
          styleType="flexible"
          containerStyle={styles.button}
          title={t(canReset ? 'cancelVisitScreen.changeReason' : 'confirm')}
          loading={action === 'CONFIRMING_REASON'}
          disabled={action === 'RESETTING_VISIT'}
          onPress={onConfirm}
        />
      </ButtonBar>
    </>
  );
};

/**
 * The buttons share the bar evenly; a single one fills it.
 */
const styles = StyleSheet.create({
  list: { padding: SPACING.NONE },
  warning: { padding: SPACING.M },
  input: { paddingHorizontal: SPACING.M, paddingBottom: SPACING.M },
  button: { flex: 1 },
});
