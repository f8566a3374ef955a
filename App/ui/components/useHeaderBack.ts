import { useNavigation } from '@react-navigation/native';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { isSaving } from '#/foundation/feedback/saving';
import { useAfterRender } from './useAfterRender';

/** Returns the `onPress` of a header's back arrow. A double tap must not close the screen below as well. */
export const useHeaderBack = (onBack?: () => void) => {
  const navigation = useNavigation();
  return useAfterRender(() => {
    // A press on Save, just before this one, will close the screen.
    if (navigation.isFocused() && !isSaving()) {
      MatomoTracker.trackEvent(AnalyticsCategories.HEADER, AnalyticsActions.GO_BACK);
      onBack?.();
    }
  });
};
