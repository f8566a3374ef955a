import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';
import { UIConfigAPI, type HelpConfig } from '#/core/config/UIConfigAPI';
import { OnlineOfflineService } from '#/core/connection/OnlineOfflineService';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectUserLanguage } from '#/core/user/userSelectors';
import { openLink } from '#/device/links';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { Spinner } from '#/ui/components/Spinner';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { useStyles } from '#/ui/styles/useStyles';
import { askToReport } from './askToReport';
import { Help } from './Help';

/** Returns the addresses of the help pages, or none until the server has answered. */
function useHelpConfig() {
  const dispatch = useAppDispatch();
  const isOnline = useCanPerformOnline();
  const isFetching = useRef(false);
  const [isLoading, setIsLoading] = useState(false);
  const [helpConfig, setHelpConfig] = useState<HelpConfig>();

  useEffect(() => {
    if (!isOnline || isFetching.current) {
      return;
    }
    const load = async () => {
      isFetching.current = true;
      setIsLoading(true);
      const answer = await dispatch(
        OnlineOfflineService.processRequest({
          callOnline: UIConfigAPI.findUIConfig,
          errorKey: ErrorMessageKey.GET_UI_CONFIG,
        }),
      );
      setHelpConfig(before => answer?.helpConfig ?? before);
      setIsLoading(false);
      isFetching.current = false;
    };
    void load();
  }, [dispatch, isOnline]);

  return { helpConfig, isLoading };
}

const open = (address?: string) => {
  if (address) {
    openLink(address).catch(() => console.warn('[HelpContainer] The phone could not open an address'));
  }
};

export const HelpContainer = () => {
  const { t } = useTranslation();
  const { container } = useStyles();
  const { helpConfig, isLoading } = useHelpConfig();
  const isDutch = useAppSelector(selectUserLanguage) === 'nl';

  return (
    <View style={container.container}>
      <LogoHeader canGoBack />
      {isLoading ? (
        <Spinner />
      ) : (
        <Help
          onPressManual={() => open(isDutch ? helpConfig?.manualUrlNl : helpConfig?.manualUrlFr)}
          onPressHelpdesk={() => open(isDutch ? helpConfig?.helpdeskUrlNl : helpConfig?.helpdeskUrlFr)}
          onPressSplashtop={() => open(LayoutConstants.SPLASHTOP_URL)}
          onReportBug={() => askToReport(t('helpScreen.reportBugMessage'))}
        />
      )}
    </View>
  );
};
