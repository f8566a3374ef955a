import { StyleSheet, View } from 'react-native';
import { selectAccessToken, selectRefreshToken } from '#/core/auth/authSelectors';
import { useAppSelector } from '#/core/store/hooks';
import type { RootState } from '#/core/store/RootState';
import { selectPincodeActive } from '#/core/user/userSelectors';
import { useEidConnection } from '#/features/eid/useEidConnection';
import { useSafeArea } from '#/ui/components/useSafeArea';
import { useStatusBar } from '#/ui/components/useStatusBar';
import { AuthStackNavigator } from './AuthStackNavigator';
import { CurrentEnvironmentBanner } from './CurrentEnvironmentBanner';
import { LoggedInStackNavigator } from './LoggedInStackNavigator';

const selectIsSignedIn = (state: RootState) => Boolean(selectAccessToken(state) || selectRefreshToken(state));

/** Renders either the sign-in screens or the signed-in app; a change unmounts all screens of the other. */
export const NavRoot = ({ bannerHeight }: { bannerHeight: number }) => {
  const { backgroundColor } = useStatusBar();
  const { top, left, right } = useSafeArea();
  const isSignedIn = useAppSelector(selectIsSignedIn);
  const hasPin = useAppSelector(selectPincodeActive);
  useEidConnection();
  return (
    <View
      style={[styles.root, { backgroundColor, paddingTop: top + bannerHeight, paddingLeft: left, paddingRight: right }]}
    >
      {isSignedIn && hasPin ? <LoggedInStackNavigator /> : <AuthStackNavigator />}
      <CurrentEnvironmentBanner />
    </View>
  );
};

const styles = StyleSheet.create({ root: { flex: 1 } });
