/*
 * Lets the nurse choose her card reader from two groups and stores the choice. What follows
 * depends on whether there is a screen to go back to. If there is, a different reader leads to a
 * dialog and then to a restart of the app; if not, the login screen comes next. `handleSelect`
 * makes that decision, and the restart itself waits until the dialog's button is pressed.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { SectionList, StyleSheet, Text, View } from 'react-native';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { selectEidReader } from '#/core/config/configSelectors';
import { setReader } from '#/core/config/configSlice';
import { Screens } from '#/core/navigation/Screens';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { EidReaderModule } from '#/device/cardReader';
import { restartApp } from '#/device/restartApp';
import { EidReader } from '#/foundation/codes/EidReader';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import type { TranslationKey } from '#/localisation/i18n';
import { Header } from '#/ui/components/Header';
import { SectionHeader } from '#/ui/components/SectionHeader';
import { useLeave } from '#/ui/components/useLeave';
import { ReaderSelectionItem } from './ReaderSelectionItem';

/** Time for the nurse to see her choice before the restart is announced. */
const DIALOG_DELAY_MS = 500;

/**
 * The reader's value is also its key in the list, so a reader may occur only once in a section.
 */
const SECTIONS: { title: TranslationKey; data: EidReader[] }[] = [
  {
    title: 'settingsScreen.cardReader.danteroReaders.title',
    data: [EidReader.BLEv2, EidReader.BLE, EidReader.BR301],
  },
  { title: 'settingsScreen.cardReader.externalReaders.title', data: [EidReader.BLEv2_external] },
];

export const EidReaderSelection = () => {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const colors = useColors();
  const navigation = useNavigation();
  const leave = useLeave();
  const chosen = useAppSelector(selectEidReader);
  // Not cleared on unmount, which a double tap causes: until the restart, the app still uses the previous reader.
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  // An open connection can't change its reader.
  const restart = () => {
    // The connection is closed first, while the app that opened it is still running.
    EidReaderModule.closeConnection();
    restartApp();
  };
  const announceRestart = () =>
    showAlertWithButtons(
      t('settingsScreen.cardReader.onChange.title'),
      t('settingsScreen.cardReader.onChange.message'),
      [{ text: t('ok'), onPress: restart }],
    );

  const handleSelect = (reader: EidReader) => {
    // False when this screen was not opened on top of another one, so there is nothing to return
    // to.
    const isFromMenu = navigation.canGoBack();
    // Without a way back, even the reader that is already chosen must pass this test, or the nurse
    // could not get on to the login screen by tapping it.
    if (reader === chosen && isFromMenu) {
      leave();
      return;
    }
    // Stored at once, before the dialog. A second tap on the same reader, after the next render,
    // therefore finds it already chosen and leaves, while the timer runs on.
    dispatch(setReader(reader));
    if (isFromMenu) {
      MatomoTracker.trackEvent(
        AnalyticsCategories.EID,
        AnalyticsActions.EID_READER_CHANGED,
        `eID reader changed to ${reader}`,
      );
      // Two different readers tapped within 500 ms give one dialog, timed from the second tap, and
      // the second reader is the one that stays stored. On the first tap there is no timer yet,
      // and clearing `undefined` does nothing.
      clearTimeout(timer.current);
      timer.current = setTimeout(announceRestart, DIALOG_DELAY_MS);
    } else {
      navigation.navigate(Screens.LOGIN);
    }
  };

  return (
    <View style={[styles.page, { backgroundColor: colors.background }]}>
      <Header title={t('settingsScreen.cardReader.selectReader')} />
      <SectionList<EidReader, (typeof SECTIONS)[number]>
        sections={SECTIONS}
        keyExtractor={reader => reader}
        showsVerticalScrollIndicator={false}
        bounces={false}
        stickySectionHeadersEnabled={false}
        ListHeaderComponent={
          <Text style={[styles.explanation, { color: colors.text }]}>{t('settingsScreen.cardReader.headerText')}</Text>
        }
        renderSectionHeader={({ section }) => <SectionHeader label={t(section.title)} />}
        renderItem={({ item }) => <ReaderSelectionItem type={item} onPress={() => handleSelect(item)} />}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  explanation: { ...Typography.fontStyleBase, fontWeight: 'bold', padding: LayoutConstants.SPACING.M },
});
