import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { useAppSelector } from '../../core/store/hooks';
import { selectProcessingSync, selectSyncProgress } from '../../data/sync/syncSelectors';
import { LayoutConstants } from '../../foundation/theme/LayoutConstants';
import { Typography } from '../../foundation/theme/Typography';
import { useColors } from '../../foundation/theme/useColors';
import { Modal } from '../../ui/components/Modal';
import { Mark } from '../../ui/icons/Mark';
import { ProgressIndicator } from './ProgressIndicator';

const { MARK_SIZE, SPACING } = LayoutConstants;

/** Covers the app while the stored records are brought up to date. */
export const SyncLoadingModal = () => {
  const { t } = useTranslation();
  const colors = useColors();
  const isSyncing = useAppSelector(selectProcessingSync) === true;
  const progress = useAppSelector(selectSyncProgress);
  const text = [styles.text, { color: colors.text }];
  return (
    <Modal visible={isSyncing} animationType="fade" statusBarTranslucent navigationBarTranslucent>
      <View aria-live="polite" style={[styles.page, { backgroundColor: colors.background }]}>
        <Text style={text}>{t('syncScreen.loading')}</Text>
        <Text style={text}>{t('syncScreen.pleaseWait')}</Text>
        {/* Its place is kept, so that the texts stay where they are when it comes. */}
        <View style={styles.progress}>{progress ? <ProgressIndicator progressPercentage={progress} /> : null}</View>
        <Mark width={MARK_SIZE.L} height={MARK_SIZE.L} />
      </View>
    </Modal>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: SPACING.M },
  text: { ...Typography.fontStyleHeader4, fontWeight: 'bold' },
  progress: { height: 60 },
});
