import { useTranslation } from 'react-i18next';
import { ScrollView } from 'react-native';
import { IconType } from '#/foundation/theme/IconType';
import { NavigationListItem } from '#/ui/components/NavigationListItem';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

interface Props {
  onPressManual: () => void;
  onPressHelpdesk: () => void;
  onPressSplashtop: () => void;
  onReportBug: () => void;
}

export const Help = ({ onPressManual, onPressHelpdesk, onPressSplashtop, onReportBug }: Props) => {
  const { t } = useTranslation();
  const ids = TestIds.helpScreen;
  return (
    <ScrollView contentContainerStyle={useStyles().container.column}>
      <NavigationListItem title={t('helpScreen.manual')} testID={ids.MANUAL} onPress={onPressManual} />
      <NavigationListItem title={t('helpScreen.helpdesk')} testID={ids.HELPDESK} onPress={onPressHelpdesk} />
      <NavigationListItem title={t('helpScreen.splashtop')} testID={ids.SPLASHTOP} onPress={onPressSplashtop} />
      <NavigationListItem
        title={t('helpScreen.reportBugTitle')}
        icon={IconType.BUG}
        testID={ids.BUG}
        onPress={onReportBug}
      />
    </ScrollView>
  );
};
