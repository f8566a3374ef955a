/*
 * Connects the sign-in page to the store and the navigation. A press on the login button leads to
 * the choice of a PIN if there is an access token already, and otherwise runs the `login` thunk
 * and reports its failure. Errors kept in the store take another path: an effect shows them as
 * they appear.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { login } from '#/core/auth/authAsyncThunks';
import { selectAccessToken, selectError } from '#/core/auth/authSelectors';
import { NURSE_NOT_STORED } from '#/core/auth/changeNurse';
import { selectEnvironment } from '#/core/config/configSelectors';
import { setEnvironment } from '#/core/config/configSlice';
import { toTransportError } from '#/core/http/transportErrors';
import { Screens } from '#/core/navigation/Screens';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectConnected } from '#/core/connection/connectionSelectors';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage, showInfoMessage } from '#/foundation/feedback/messages';
import { i18n, type TranslationKey } from '#/localisation/i18n';
import { Login } from './Login';

export const LoginContainer = () => {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const environment = useAppSelector(selectEnvironment);
  const accessToken = useAppSelector(selectAccessToken);
  const error = useAppSelector(selectError);
  const [isSigningIn, setIsSigningIn] = useState(false);

  // The stored error is itself a translation key. The effect depends on its value, so the same
  // error set twice in a row gives one message.
  useEffect(() => {
    if (error) {
      showInfoMessage('', i18n.t(error as TranslationKey));
    }
  }, [error]);

  const handleLogin = async () => {
    if (accessToken) {
      // Signed in before, but the app was closed before she chose a PIN.
      navigation.navigate(Screens.CHOOSE_PIN);
      return;
    }
    setIsSigningIn(true);
    // Dispatching the thunk resolves also when the sign-in fails, so the flag is cleared on either
    // outcome and the failure is recognised with `match` instead of a catch.
    const outcome = await dispatch(login());
    setIsSigningIn(false);
    if (login.rejected.match(outcome)) {
      // No message if she closed the sign-in page herself, unless it was empty for lack of a connection.
      const { code } = toTransportError(outcome.payload);
      const isCancelled = code === 'CLOSED';
      // Reads the state after the attempt, since values from the hooks date from the drawing in
      // which she pressed. Comparing with `false` keeps an unknown connection from counting as
      // offline.
      const isOffline = dispatch((_, getState) => selectConnected(getState()) === false);
      if (!isCancelled || isOffline) {
        showErrorMessage({
          errorKey: code === NURSE_NOT_STORED ? ErrorMessageKey.NURSE_NOT_STORED : ErrorMessageKey.LOGIN_FAILED,
        });
      }
    }
  };

  return (
    <Login
      environment={environment}
      isSigningIn={isSigningIn}
      onLoginPressed={() => void handleLogin()}
      onEidLoginPressed={() => navigation.navigate(Screens.EID_LOGIN)}
      onEnvironmentChanged={chosen => dispatch(setEnvironment(chosen))}
    />
  );
};
