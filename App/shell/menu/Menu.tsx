/*
 * Lays out the settings menu as one scrolling column, from the nurse's statistics down to the app
 * version. It reads no store itself: the values come in as props, and each press goes back out
 * through a callback. Rows that don't apply to this user or build are left out, depending on a
 * flag or on whether an optional prop is present. The header, the statistics and the update notice
 * are the exception, as they fetch their own data.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Config } from '#/core/config/Config';
import { Biometry } from '#/device/biometrics.types';
import { buildNumber } from '#/device/buildNumber';
import type { EidReader } from '#/foundation/codes/EidReader';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { ThemeMode } from '#/foundation/theme/ThemeMode';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { NavigationListItem } from '#/ui/components/NavigationListItem';
import { Mark } from '#/ui/icons/Mark';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { BiometricsFormatter } from '#/shell/biometrics/BiometricsFormatter';
import { EidStatistics } from './EidStatistics';
import { MenuHeader } from './MenuHeader';
import { MenuChoice, MenuItem } from './MenuItem';
import { UpdateAvailable } from './UpdateAvailable';

const ids = TestIds.menuScreen;

/**
 * Present values and callbacks for the rows. An absent `biometry` or `onEidStub` removes its row,
 * whereas an absent `reader` only changes the text of its row.
 */
interface Props {
  /** Whether to show the nurse's electronic readings. Users without a worklist have none. */
  showsReadings: boolean;
  /** Absent when biometrics aren't offered. */
  biometry?: Biometry;
  /**
   * In minutes, like the values in `APP_LOCK_INTERVALS` that it is matched with in the dropdown.
   */
  lockInterval: number;
  themeMode: ThemeMode;
  /** The number of changes that the server has refused. */
  refusalCount: number;
  /**
   * The chosen card reader; without one, its row shows the translated word for none.
   */
  reader?: EidReader;
  tenantName?: string;
  /** Whether signing out is waiting for the server. */
  isLeaving: boolean;
  onChangePin: () => void;
  onBiometrics: () => void;
  onLockIntervalChosen: (minutes: number) => void;
  onThemeChosen: (mode: ThemeMode) => void;
  onOfflineData: () => void;
  onCardReader: () => void;
  onHelp: () => void;
  onLock: () => void;
  /**
   * Called on the press itself, so any confirmation is up to the caller. Progress comes back
   * through `isLeaving`, which puts the row in its loading state.
   */
  onLogout: () => void;
  /** Absent in production. */
  onEidStub?: () => void;
}

/**
 * The props that aren't named here, which are the callbacks, are gathered in `actions`. A new prop
 * that holds a value has to be named, or it ends up among them.
 */
export const Menu = ({
  showsReadings,
  biometry,
  lockInterval,
  themeMode,
  refusalCount,
  reader,
  tenantName,
  isLeaving,
  ...actions
}: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  // The count goes to the translation, which can then choose between singular and plural; the bare
  // number of minutes is what `onLockIntervalChosen` receives.
  const intervals = LayoutConstants.APP_LOCK_INTERVALS.map(count => ({
    label: t('minutesWithNumber', { count }),
    value: count,
  }));
  // `OS` is a choice of its own beside dark and normal, so following the device can be told apart
  // from having picked the same theme by hand.
  const themes = [
    { label: t('settingsScreen.darkMode.yes'), value: ThemeMode.DARK },
    { label: t('settingsScreen.darkMode.no'), value: ThemeMode.NORMAL },
    { label: t('settingsScreen.darkMode.os'), value: ThemeMode.OS },
  ];
  const small = [styles.small, { color: colors.secondaryText }];

  // The title of the offline data row is joined from parts, so that a zero leaves no trace: with 3
  // refusals it ends in "(3)", with 0 the `false` is filtered out and no stray space remains. In
  // the footer, the build number of the device comes first, and the configured one is used only
  // when that is null or undefined.
  return (
    <View style={[styles.page, { backgroundColor: colors.background }]}>
      <MenuHeader />
      <ScrollView contentContainerStyle={useStyles().container.column}>
        <UpdateAvailable />
        {showsReadings && (
          <NavigationListItem title={t('statistics.cardReadings')} icon={IconType.STATISTICS}>
            <EidStatistics />
          </NavigationListItem>
        )}
        <MenuItem title={t('pincode.changePin')} icon={IconType.GRID3X3} onPress={actions.onChangePin} />
        {biometry && (
          <MenuItem
            title={`${t('settingsScreen.use')} ${BiometricsFormatter.formatDisplayName(biometry)}`}
            icon={biometry === Biometry.FACE_ID ? IconType.FACE_ID : IconType.FINGERPRINT}
            onPress={actions.onBiometrics}
          />
        )}
        <MenuChoice
          title={t('settingsScreen.automaticAppLock')}
          icon={IconType.CLOCK_REWIND}
          testID={ids.CHANGE_APP_LOCK_INTERVAL}
          options={intervals}
          value={lockInterval}
          onChoose={actions.onLockIntervalChosen}
        />
        <MenuChoice
          title={t('settingsScreen.darkMode.title')}
          icon={IconType.MOON}
          testID={ids.CHANGE_THEME}
          options={themes}
          value={themeMode}
          onChoose={actions.onThemeChosen}
        />
        <MenuItem
          title={[t('syncScreen.title'), refusalCount > 0 && `(${refusalCount})`].filter(Boolean).join(' ')}
          icon={IconType.OFFLINE}
          onPress={actions.onOfflineData}
        />
        <MenuItem
          title={`${t('settingsScreen.cardReader.menuItem')} (${reader ?? t('none')})`}
          icon={IconType.CARD_FULL}
          onPress={actions.onCardReader}
        />
        <MenuItem title={t('settingsScreen.help')} icon={IconType.HELP} testID={ids.HELP} onPress={actions.onHelp} />
        <MenuItem
          title={t('settingsScreen.appLock')}
          icon={IconType.LOCK}
          testID={ids.APP_LOCK}
          onPress={actions.onLock}
        />
        <MenuItem
          title={t('settingsScreen.logout')}
          icon={IconType.LOGOUT}
          testID={ids.LOGOUT}
          loading={isLeaving}
          onPress={actions.onLogout}
        />
        {actions.onEidStub && <MenuItem title="Eid stub" onPress={actions.onEidStub} />}
        <View style={styles.footer}>
          <Mark />
          <Text style={small}>{`v${Config.APP_VERSION} (${buildNumber ?? Config.BUILD_VERSION})`}</Text>
          <Text style={small}>{tenantName}</Text>
        </View>
      </ScrollView>
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  footer: { alignItems: 'center', padding: LayoutConstants.SPACING.L, gap: LayoutConstants.SPACING.XS },
  small: { ...Typography.fontStyleSmall, textAlign: 'center' },
});
