import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { loadBanners } from '#/core/banner/bannerAsyncThunks';
import { selectBanners, selectLoadingBanners } from '#/core/banner/bannerSelectors';
import { disableBanner } from '#/core/banner/bannerSlice';
import { selectEnvironment } from '#/core/config/configSelectors';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { ErrorBoundary } from '#/ui/components/ErrorBoundary';
import { useSafeArea } from '#/ui/components/useSafeArea';
import { TestIds } from '#/ui/testIds/TestIds';
import { BannerNotification } from './BannerNotification';

const { DURATION_IN_MILLISECONDS, SPACING } = LayoutConstants;
const RELOAD_MS = 10 * DURATION_IN_MILLISECONDS.MINUTE;

const reloadBanners = () => (dispatch: AppDispatch, getState: () => RootState) => {
  if (!selectLoadingBanners(getState())) {
    void dispatch(loadBanners());
  }
};

interface Props {
  /**
   * Called with each new height, to move the screens down: a permanent banner would cover their back arrow and "Save".
   */
  onHeight: (height: number) => void;
}

/** Notices for all users, at the top of every screen. */
export const BannerContainer = ({ onHeight }: Props) => {
  const dispatch = useAppDispatch();
  const { top, left, right } = useSafeArea();
  const banners = useAppSelector(selectBanners);
  const environment = useAppSelector(selectEnvironment);

  useEffect(() => {
    const timer = setInterval(() => dispatch(reloadBanners()), RELOAD_MS);
    return () => clearInterval(timer);
  }, [dispatch, environment]);

  return (
    <View
      testID={TestIds.banner.CONTAINER}
      onLayout={({ nativeEvent: { layout } }) => onHeight(layout.height && layout.height + 2 * SPACING.XS)}
      style={[styles.column, { top: top + SPACING.XS, left: left + SPACING.XS, right: right + SPACING.XS }]}
    >
      {banners.map(banner => (
        <ErrorBoundary key={banner.id}>
          <BannerNotification banner={banner} onPressClose={() => dispatch(disableBanner(banner.id))} />
        </ErrorBoundary>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  column: { position: 'absolute', gap: SPACING.XS },
});
