/*
 * Shows when the last successful sync was and offers a button to start one. A press is checked
 * against the state in the store before the thunk is dispatched: changes still waiting or an
 * unreachable server lead to a message instead. Progress comes back through the store as well.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { processOnlineSync } from '#/data/dailySync/dailySyncAsyncThunks';
import { selectLastSuccessfulSync, selectOfflineQueueSize, selectProcessingSync } from '#/data/outbox/syncSelectors';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage, showOfflineWarning } from '#/foundation/feedback/messages';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { Button } from '#/ui/components/Button';
import { useStyles } from '#/ui/styles/useStyles';

/** Brings the stored records up to date now, also when that has been done today. */
export const StartSync = () => {
  const { t } = useTranslation();
  const { text } = useStyles();
  const dispatch = useAppDispatch();
  const lastSync = useAppSelector(selectLastSuccessfulSync);
  // Taken from the store instead of from the press, so the button also shows a sync that was
  // started elsewhere.
  const isSyncing = useAppSelector(selectProcessingSync);
  const queueSize = useAppSelector(selectOfflineQueueSize);
  const canAskServer = useAppSelector(selectCanAskServer);

  const startSync = () => {
    // Waiting changes are checked first, so a nurse who has some while offline is told about those
    // and not about the connection.
    if (queueSize > 0) {
      showErrorMessage({ errorKey: ErrorMessageKey.MANUAL_SYNC });
    } else if (!canAskServer) {
      showOfflineWarning();
    } else {
      // Nothing waits for the result here; the selectors above bring the busy state and the new
      // time.
      void dispatch(processOnlineSync(true));
    }
  };

  // A dash stands in the line as long as no successful sync is known.
  const lastTime = lastSync ? DateFormatter.formatToReadableDateTime(DateUtil.newDate(lastSync)) : ' - ';
  return (
    <View style={styles.block}>
      <Text role="heading" style={[text.value, styles.title]}>
        {t('syncScreen.startSyncTitle')}
      </Text>
      <Button title={t('syncScreen.startSyncButton')} loading={isSyncing} onPress={startSync} />
      <Text style={text.value}>{`${t('syncScreen.syncLastExecuted')} ${lastTime}`}</Text>
    </View>
  );
};

const styles = StyleSheet.create({
  block: { alignItems: 'center', padding: LayoutConstants.SPACING.M },
  title: { ...Typography.fontStyleHeader4, fontWeight: 'bold' },
});
