import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { login } from '../../core/auth/authAsyncThunks';
import { selectAccessToken, selectError } from '../../core/auth/authSelectors';
import { selectEnvironment } from '../../core/config/configSelectors';
import { setEnvironment } from '../../core/config/configSlice';
import { Screens } from '../../core/navigation/Screens';
import { useAppDispatch, useAppSelector } from '../../core/store/hooks';
import { showInfoMessage } from '../../foundation/feedback/messages';
import { i18n, type TranslationKey } from '../../localisation/i18n';
import { Login } from './Login';

export const LoginContainer = () => {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const environment = useAppSelector(selectEnvironment);
  const accessToken = useAppSelector(selectAccessToken);
  const error = useAppSelector(selectError);
  const [isSigningIn, setIsSigningIn] = useState(false);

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
    await dispatch(login());
    setIsSigningIn(false);
  };

  return (
    <Login
      environment={environment}
      isSigningIn={isSigningIn}
      onLoginPressed={() => void handleLogin()}
      onEnvironmentChanged={chosen => dispatch(setEnvironment(chosen))}
    />
  );
};
