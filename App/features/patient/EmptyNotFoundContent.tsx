/*
 * Fills the page with a centred message and a back button, below a header that can be left out.
 * The header and the button share one callback, and the component doesn't navigate by itself.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import type { TranslationKey } from '#/localisation/i18n';
import { Button } from '#/ui/components/Button';
import { LogoHeader } from '#/ui/components/LogoHeader';

interface Props {
  messageKey: TranslationKey;
  /**
   * Meant to be false where a header is already on screen. The button below the message remains,
   * so there is still a way back.
   */
  showHeader?: boolean;
  /**
   * Toggles nothing here: it simply runs on each press, and the caller has to leave the screen in
   * it.
   */
  onBackButtonToggle: () => void;
}

/** Takes the place of a screen whose record is missing. */
export const EmptyNotFoundContent = ({ messageKey, showHeader = true, onBackButtonToggle }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  return (
    <View style={styles.page}>
      {showHeader && <LogoHeader canGoBack onBack={onBackButtonToggle} showEidConnection />}
      <View style={[styles.content, { backgroundColor: colors.secondaryBackground }]}>
        <Text style={[styles.message, { color: colors.text }]}>{t(messageKey)}</Text>
        <Button title={t('back')} onPress={onBackButtonToggle} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: LayoutConstants.SPACING.L },
  message: { ...Typography.fontStyleHeader4, textAlign: 'center' },
});
