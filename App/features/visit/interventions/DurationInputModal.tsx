/*
 * A dialog in which a duration is chosen and then saved or cancelled. The choice lives in the
 * dialog until Save hands it to the caller, so cancelling leaves the caller's value as it was.
 * Closing is up to the caller as well: neither button hides the dialog by itself.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import type { TranslationKey } from '#/localisation/i18n';
import { DialogBox } from '#/ui/components/DialogBox';
import { DialogButtons } from '#/ui/components/DialogButtons';
import { Modal } from '#/ui/components/Modal';
import { DurationInput } from '#/ui/forms/DurationInput';
import { useStyles } from '#/ui/styles/useStyles';

const { SPACING } = LayoutConstants;

interface Props {
  /**
   * A translation key, used for the heading and for the accessibility labels of the dialog and the
   * input.
   */
  title: TranslationKey;
  value?: number;
  max: number;
  /**
   * The last part of a translation key: 'MINUTE' looks up 'timeUnit.MINUTE'.
   */
  timeUnit: string;
  /** Called without a value when the duration is 0. */
  onSave: (value?: number) => void;
  onCancel: () => void;
}

export const DurationInputModal = ({ title, value, max, timeUnit, onSave, onCancel }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { text } = useStyles();
  // The value is read only when the dialog mounts, so the caller must mount it anew for each
  // opening. A missing duration starts at 0, and saving 0 passes undefined: opening and saving
  // without a choice keeps it missing.
  const [chosen, setChosen] = useState(value ?? 0);
  return (
    <Modal transparent statusBarTranslucent animationType="fade" aria-label={t(title)} onRequestClose={onCancel}>
      <DialogBox>
        <Text role="heading" style={[styles.title, { color: colors.text }]}>
          {t(title)}
        </Text>
        <View style={styles.choice}>
          <DurationInput label={t(title)} value={chosen} max={max} onValueChanged={setChosen} />
          <Text style={text.value}>{t(`timeUnit.${timeUnit}` as TranslationKey)}</Text>
        </View>
        <DialogButtons
          buttons={[
            { title: t('cancel'), actionType: 'warning', onPress: onCancel },
            { title: t('save'), onPress: () => onSave(chosen || undefined) },
          ]}
        />
      </DialogBox>
    </Modal>
  );
};

const styles = StyleSheet.create({
  title: { ...Typography.fontStyleHeader3, fontWeight: 'bold', textAlign: 'center' },
  choice: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: SPACING.M, height: 120 },
});
