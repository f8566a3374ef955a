import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';
import { useAppDispatch } from '#/core/store/hooks';
import { setNoCardInsertedErrorModal } from '#/data/eid/eidSlice';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { DialogBox } from '#/ui/components/DialogBox';
import { DialogButtons } from '#/ui/components/DialogButtons';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { ReaderStateLine } from './ReaderStateLine';

export const EidNoCardInsertedModalContent = ({ onRetry }: { onRetry: () => void }) => {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { text } = useStyles();
  const colors = useColors();
  const close = () => dispatch(setNoCardInsertedErrorModal(false));
  return (
    <DialogBox>
      <Text role="heading" style={[styles.title, { color: colors.text }]}>
        {t('eidNoCardInsertedModal.title')}
      </Text>
      <Text style={text.value}>{t('eidNoCardInsertedModal.subtitle')}</Text>
      <ReaderStateLine />
      <DialogButtons
        buttons={[
          {
            testID: `${TestIds.eid.NO_CARD_MODAL}_CANCEL`,
            title: t('cancel'),
            actionType: 'warning',
            onPress: close,
          },
          {
            testID: `${TestIds.eid.NO_CARD_MODAL}_RETRY`,
            title: t('eidNoCardInsertedModal.retryCardReading'),
            onPress: () => {
              onRetry();
              close();
            },
          },
        ]}
      />
    </DialogBox>
  );
};

const styles = StyleSheet.create({
  title: { ...Typography.fontStyleHeader3, fontWeight: 'bold' },
});
