import { permissions } from '#/device/permissions';
import type { Permission } from '#/device/permissions.types';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage, getErrorTitle } from '#/foundation/feedback/getErrorMessage';
import { showErrorMessage } from '#/foundation/feedback/messages';
import { i18n } from '#/localisation/i18n';

const ANDROID_12 = 31;
const ANDROID_13 = 33;

/** Offers to open the settings, because Android doesn't ask again for a permission that was refused for good. */
function showBlockedAlert(errorKey: ErrorMessageKey, onClose?: () => void) {
  const openSettings = () =>
    permissions
      .openSettings()
      .catch(() => console.warn('[PermissionRequests] The settings of the app could not be opened'));
  showAlertWithButtons(getErrorTitle(errorKey), getErrorMessage(errorKey), [
    { text: i18n.t('cancel'), onPress: onClose },
    {
      text: i18n.t('ok'),
      onPress: () => {
        void openSettings();
        onClose?.();
      },
    },
  ]);
}

/**
 * `onDenied` is called when the nurse refuses but can be asked again. `onBlocked` is called when she has closed the
 * alert about a camera that is blocked for good. A scanner can then close itself.
 */
export async function requestCamera(onDenied?: () => void, onBlocked?: () => void): Promise<boolean> {
  const { CAMERA: answer } = await permissions.request(['CAMERA']);
  if (answer === 'denied' || answer === 'never_ask_again') {
    showErrorMessage({ errorKey: ErrorMessageKey.NO_CAMERA_PERMISSION });
  }
  if (answer === 'denied') {
    onDenied?.();
  } else if (answer === 'never_ask_again') {
    showBlockedAlert(ErrorMessageKey.NO_CAMERA_PERMISSION, onBlocked);
  }
  return answer === 'granted';
}

export async function requestCardReader(onGranted: () => void): Promise<void> {
  const bluetooth: Permission[] =
    permissions.getApiLevel() >= ANDROID_12 ? ['BLUETOOTH_CONNECT', 'BLUETOOTH_SCAN'] : [];
  const answers = await permissions.request(['ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION', ...bluetooth]);
  if (answers.ACCESS_FINE_LOCATION !== 'granted') {
    showBlockedAlert(ErrorMessageKey.NO_LOCATION_PERMISSION);
  } else if (bluetooth.some(name => answers[name] !== 'granted')) {
    showBlockedAlert(ErrorMessageKey.NO_BLUETOOTH_PERMISSION);
  } else {
    onGranted();
  }
}

/** From Android 13 on, no permission is needed. */
export async function requestStorage(onGranted: () => void | Promise<void>): Promise<void> {
  const isGranted =
    permissions.getApiLevel() >= ANDROID_13 ||
    (await permissions.request(['READ_EXTERNAL_STORAGE'])).READ_EXTERNAL_STORAGE === 'granted';
  if (isGranted) {
    await onGranted();
  } else {
    showBlockedAlert(ErrorMessageKey.NO_STORAGE_PERMISSION);
  }
}
