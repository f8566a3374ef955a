/*
 * Shows a bottom sheet that asks for the installation of a newer app. It keeps no state of its
 * own: the parent decides whether it shows and whether it can be closed. Closing calls back to the
 * parent, while installing opens the store page and leaves the sheet as it is.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { BottomSheet } from '#/ui/components/BottomSheet';
import { Button } from '#/ui/components/Button';
import { useStyles } from '#/ui/styles/useStyles';
import { openStorePage } from './openStorePage';

interface Props {
  /**
   * Translation key of the body text; the header has a fixed one.
   */
  title: 'updateModal.must' | 'updateModal.can';
  visible: boolean;
  /** If false, the app can't be used without the update. */
  updateCloseable: boolean;
  /**
   * Goes to the sheet and to the cancel button; the parent then has to hide the sheet through
   * `visible`.
   */
  onClose: () => void;
}

export const UpdateModal = ({ title, visible, updateCloseable, onClose }: Props) => {
  const { t } = useTranslation();
  const { text } = useStyles();
  return (
    <BottomSheet isVisible={visible} closeable={updateCloseable} onClose={onClose} headerTitle={t('updateModal.title')}>
      <View style={styles.content}>
        <Text style={text.value}>{t(title)}</Text>
        <View style={styles.buttons}>
          {updateCloseable && (
            <Button
              title={t('cancel')}
              actionType="warning"
              styleType="flexible"
              onPress={onClose}
              containerStyle={styles.button}
            />
          )}
          <Button
            title={t('updateModal.install')}
            styleType="flexible"
            onPress={openStorePage}
            containerStyle={styles.button}
          />
        </View>
      </View>
    </BottomSheet>
  );
};

const { SPACING } = LayoutConstants;
/**
 * May stand below the component, which reads it only on render, after the module has run.
 */
const styles = StyleSheet.create({
  content: { padding: SPACING.M, gap: SPACING.M },
  buttons: { flexDirection: 'row', gap: SPACING.S },
  button: { flex: 1 },
});
