/*
 * Loads the banners as soon as the tenant's name or the user's profile becomes known.
 */
import { isAppInForeground } from '#/device/appState';
import { loadBanners } from '#/core/banner/bannerAsyncThunks';
import type { StartAppListening } from '#/core/store/startAppListening';

export function setupBannerListeners(startListening: StartAppListening) {
  startListening({
    predicate: (_, state, before) => {
      const isTenantNew = !before.tenantInfo.tenantName && Boolean(state.tenantInfo.tenantName);
      const isUserNew = !before.user.userProfile && Boolean(state.user.userProfile);
      // Checked for that one action: if the app is locked or in the background just then, a later
      // unlock doesn't make up for it here.
      return (isTenantNew || isUserNew) && !state.auth.locked && !state.banner.loading && isAppInForeground();
    },
    effect: (_, { dispatch }) => void dispatch(loadBanners()),
  });
}
