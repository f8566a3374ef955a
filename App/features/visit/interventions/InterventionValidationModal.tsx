/*
 * Shows a dialog that lists the messages of level "ERROR" and drops the warnings from what it is
 * given. It holds no state: the caller opens it through visible and has to set that back to false
 * in onOk.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { Button } from '#/ui/components/Button';
import { Modal } from '#/ui/components/Modal';
import { useStyles } from '#/ui/styles/useStyles';
import { InterventionValidationUtil, type ValidationMessage } from './InterventionValidationUtil';

const { BORDER_RADIUS, SPACING } = LayoutConstants;

interface Props {
  visible: boolean;
  /**
   * May contain warnings, as they are filtered out here. If absent, the dialog shows only its
   * heading and the button.
   */
  validationMessages?: ValidationMessage[];
  /**
   * Also passed as onRequestClose, so the back button on Android has the same effect as the OK
   * button.
   */
  onOk: () => void;
  testID?: string;
}

/** Why an act can't be marked as executed. */
export const InterventionValidationModal = ({ visible, validationMessages = [], onOk, testID }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { text } = useStyles();
  // The button stays outside the ScrollView, so it remains within reach however long the list is.
  // The index in each key keeps two equal messages apart.
  return (
    <Modal
      transparent
      statusBarTranslucent
      animationType="fade"
      visible={visible}
      aria-label={t('visitTabScreen.validationErrors')}
      onRequestClose={onOk}
      testID={testID}
    >
      <View style={[styles.overlay, { backgroundColor: colors.transparentOverlay }]}>
        <View
          role="alertdialog"
          aria-label={t('visitTabScreen.validationErrors')}
          style={[styles.dialog, { backgroundColor: colors.background }]}
        >
          <ScrollView style={styles.messages} contentContainerStyle={styles.content}>
            <Text style={text.value}>{t('visitTabScreen.validationErrors')}</Text>
            {InterventionValidationUtil.getErrors(validationMessages).map(({ message }, index) => (
              <Text key={`${index}${message}`} style={text.error}>{`• ${message}`}</Text>
            ))}
          </ScrollView>
          <Button title={t('ok')} onPress={onOk} />
        </View>
      </View>
    </Modal>
  );
};

/**
 * The dialog grows with its messages up to 80% of the height, after which they scroll. Without
 * flexGrow 0, the ScrollView would try to fill the space even for a single message.
 */
const styles = StyleSheet.create({
  overlay: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: SPACING.L },
  dialog: {
    width: '100%',
    maxHeight: '80%',
    padding: SPACING.L,
    paddingBottom: SPACING.S,
    borderRadius: BORDER_RADIUS.M,
  },
  messages: { flexGrow: 0 },
  content: { gap: SPACING.S },
});
