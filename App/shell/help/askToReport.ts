import { Config } from '#/core/config/Config';
import { problemReports } from '#/device/problemReports';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { i18n } from '#/localisation/i18n';

export const askToReport = (message: string) =>
  showAlertWithButtons(i18n.t('helpScreen.reportBugTitle'), message, [
    { text: i18n.t('cancel') },
    { text: i18n.t('ok'), onPress: () => void problemReports.open(Config.APP_VERSION) },
  ]);
