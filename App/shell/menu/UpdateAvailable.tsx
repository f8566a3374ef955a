/*
 * Shows a row that leads to the store page while the installed app is below the target version,
 * and nothing otherwise.
 */
import { useTranslation } from 'react-i18next';
import { Text } from 'react-native';
import { openStorePage } from '#/shell/version/openStorePage';
import { useAppVersion } from '#/shell/version/useAppVersion';
import { IconType } from '#/foundation/theme/IconType';
import { useColors } from '#/foundation/theme/useColors';
import { NavigationListItem } from '#/ui/components/NavigationListItem';
import { useStyles } from '#/ui/styles/useStyles';

export const UpdateAvailable = () => {
  const { t } = useTranslation();
  const { success } = useColors();
  const { item } = useStyles();
  const { isBelowTargetAppVersion } = useAppVersion();
  // When the version is up to date the component returns `false`, which React renders as nothing,
  // so the menu can include it without a condition of its own.
  return (
    isBelowTargetAppVersion && (
      <NavigationListItem
        title={t('updateAvailable.title')}
        icon={IconType.DOWNLOAD}
        iconColor={success}
        isExternalLink
        onPress={openStorePage}
      >
        <Text style={item.subText}>{t('updateAvailable.subtitle')}</Text>
      </NavigationListItem>
    )
  );
};
