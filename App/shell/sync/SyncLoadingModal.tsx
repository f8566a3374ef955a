import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { useAppSelector } from '#/core/store/hooks';
import { selectSyncCoversApp, selectSyncProgress } from '#/data/outbox/syncSelectors';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { Modal } from '#/ui/components/Modal';
import { Pulse } from '#/ui/components/Pulse';
import { useHasBeenTrueFor } from '#/ui/components/useHasBeenTrueFor';
import { Mark } from '#/ui/icons/Mark';
import { ProgressIndicator } from './ProgressIndicator';

const { MARK_SIZE, SPACING } = LayoutConstants;
/** Most syncs end at once with nothing to do: covering the app for them would only flicker. */
const DELAY_MS = 100;

/** Covers the app while the stored records are brought up to date. */
export const SyncLoadingModal = () => {
  const { t } = useTranslation();
  const colors = useColors();
  const isVisible = useHasBeenTrueFor(useAppSelector(selectSyncCoversApp), DELAY_MS);
  const progress = useAppSelector(selectSyncProgress);
  const text = [styles.text, { color: colors.text }];
  return (
    <Modal
      visible={isVisible}
      aria-label={t('syncScreen.loading')}
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
    >
      <View aria-live="polite" style={[styles.page, { backgroundColor: colors.background }]}>
        <Text style={text}>{t('syncScreen.loading')}</Text>
        <Text style={text}>{t('syncScreen.pleaseWait')}</Text>
        {/* Keeps its space, so that the texts don't move when the progress appears. */}
        <View style={styles.progress}>{progress ? <ProgressIndicator progressPercentage={progress} /> : null}</View>
        {/* Shows that the app is working while no progress is known. */}
        <Pulse>
          <Mark width={MARK_SIZE.L} height={MARK_SIZE.L} />
        </Pulse>
      </View>
    </Modal>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: SPACING.M },
  text: { ...Typography.fontStyleHeader4, fontWeight: 'bold' },
  progress: { height: 60 },
});
