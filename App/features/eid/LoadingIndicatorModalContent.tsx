import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';
import type { TranslationKey } from '#/localisation/i18n';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { BusyIndicator } from '#/ui/components/BusyIndicator';
import { Button } from '#/ui/components/Button';
import { DialogBox } from '#/ui/components/DialogBox';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  testID: string;
  text?: TranslationKey;
  /** Without it there is no button to cancel. */
  onCancel?: () => void;
}

export const LoadingIndicatorModalContent = ({ testID, text, onCancel }: Props) => {
  const { t } = useTranslation();
  const { text: textStyles } = useStyles();
  return (
    <DialogBox>
      {text && (
        <Text accessibilityLiveRegion="polite" style={[textStyles.value, textStyles.bold, styles.text]}>
          {t(text)}
        </Text>
      )}
      <BusyIndicator size="large" />
      {onCancel && (
        <Button
          testID={`${testID}_CANCEL`}
          title={t('cancel')}
          actionType="secondary"
          containerStyle={styles.button}
          onPress={onCancel}
        />
      )}
    </DialogBox>
  );
};

const styles = StyleSheet.create({
  text: { textAlign: 'center' },
  button: { marginVertical: LayoutConstants.SPACING.NONE },
});
