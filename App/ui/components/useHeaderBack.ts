import { useNavigation } from '@react-navigation/native';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { useAfterRender } from './useAfterRender';

/** Returns the `onPress` of a header's back arrow. A double tap must not close the screen below as well. */
export const useHeaderBack = (onBack?: () => void) => {
  const navigation = useNavigation();
  return useAfterRender(() => {
    if (navigation.isFocused()) {
      MatomoTracker.trackEvent(AnalyticsCategories.HEADER, AnalyticsActions.GO_BACK);
      onBack?.();
    }
  });
};
