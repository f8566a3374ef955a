import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useAppDispatch } from '#/core/store/hooks';
import { resetEidData, setErrorReadingCardModal } from '#/data/eid/eidSlice';
import { useEidReader } from '#/data/eid/useEidReader';
import { bluetooth } from '#/device/bluetooth';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorTitle } from '#/foundation/feedback/getErrorMessage';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { DialogBox } from '#/ui/components/DialogBox';
import { DialogButtons } from '#/ui/components/DialogButtons';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { ReaderStateLine } from './ReaderStateLine';

const STEPS = ['step1', 'step2', 'step3', 'step4'] as const;

/** @param error The error code of the reader. */
export const EidReadingErrorModalContent = ({ error }: { error?: string }) => {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const colors = useColors();
  const { text } = useStyles();
  const { readEidCard } = useEidReader();
  const readAgain = () => {
    dispatch(resetEidData());
    readEidCard();
  };
  return (
    <DialogBox>
      <View style={styles.top}>
        <Text role="heading" style={[styles.title, { color: colors.text }]}>
          {t('eidReadingErrorModal.title')}
        </Text>
        <PressableIcon icon={IconType.CLOSE} onPress={() => dispatch(setErrorReadingCardModal(false))} />
      </View>
      <ScrollView tabIndex={0} style={styles.texts} contentContainerStyle={styles.content}>
        <Text style={text.value}>{t('eidReadingErrorModal.subtitle')}</Text>
        <ReaderStateLine />
        {error && (
          <Text style={[text.value, text.bold]}>
            {`${t('eidReadingErrorModal.technicalError')} ${getErrorTitle(`${ErrorMessageKey.EID_ERRORS}.${error}`)}`}
          </Text>
        )}
        <Text style={text.value}>{t('eidReadingErrorModal.stepsInfo')}</Text>
        {STEPS.map(step => (
          <View key={step} style={styles.step}>
            <Text style={text.value}>•</Text>
            <Text style={[text.value, styles.stepText]}>{t(`eidReadingErrorModal.${step}`)}</Text>
          </View>
        ))}
      </ScrollView>
      <DialogButtons
        buttons={[
          {
            testID: `${TestIds.eid.ERROR_MODAL}_BLUETOOTH_SETTINGS`,
            title: t('eidReadingErrorModal.bluetoothSettings'),
            actionType: 'warning',
            iconRight: IconType.SETTINGS,
            onPress: () => bluetooth.openSettings(),
          },
          {
            testID: `${TestIds.eid.ERROR_MODAL}_READ_CARD`,
            title: t('eidReadingErrorModal.readCard'),
            iconRight: IconType.CARD_FULL,
            onPress: readAgain,
          },
        ]}
      />
    </DialogBox>
  );
};

const { SPACING } = LayoutConstants;
const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'flex-start', gap: SPACING.M },
  title: { ...Typography.fontStyleHeader3, fontWeight: 'bold', flex: 1 },
  texts: { flexGrow: 0, flexShrink: 1 },
  content: { gap: SPACING.S },
  step: { flexDirection: 'row', gap: SPACING.S },
  stepText: { flexShrink: 1 },
});
