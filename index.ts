import { registerRootComponent } from 'expo';
import { App } from '#/root/App';
import { isReturnFromAuthorizationPage } from '#/device/authorizationPage';
import { prepareBrowser } from '#/device/prepareBrowser';

// Before the first text is drawn: by itself a module runs only when something of it is used.
import '#/localisation/i18n';

prepareBrowser();

if (process.env.EXPO_PUBLIC_ENVIRONMENT === 'LOCAL' && window.location?.pathname === '/gallery') {
  // Every element of the screens in its states, for those who work on them.
  void import('#/ui/gallery/Gallery').then(({ Gallery }) => registerRootComponent(Gallery));
} else if (!isReturnFromAuthorizationPage()) {
  registerRootComponent(App);
}
