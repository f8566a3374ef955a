import { useNavigation } from '@react-navigation/native';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';

/** The press on a header's back arrow. A second tap while the screen is leaving would close the one below. */
export const useHeaderBack = (onBack?: () => void) => {
  const navigation = useNavigation();
  return () => {
    if (navigation.isFocused()) {
      MatomoTracker.trackEvent(AnalyticsCategories.HEADER, AnalyticsActions.GO_BACK);
      onBack?.();
    }
  };
};
