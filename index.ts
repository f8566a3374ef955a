import { registerRootComponent } from 'expo';
import { App } from './App/core/root/App';
import { isReturnFromAuthorizationPage } from './App/device/authorizationPage';

if (process.env.EXPO_PUBLIC_ENVIRONMENT === 'LOCAL' && window.location?.pathname === '/gallery') {
  // Every element of the screens in its states, for those who work on them.
  void import('./App/ui/gallery/Gallery').then(({ Gallery }) => registerRootComponent(Gallery));
} else if (!isReturnFromAuthorizationPage()) {
  registerRootComponent(App);
}
