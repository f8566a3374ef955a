import { openLink } from '#/device/links';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';

/** This app in the phone's app store. */
export const openStorePage = (): void => {
  openLink(LayoutConstants.PLAY_STORE_URL).catch(() => console.warn('[OpenStorePage] The phone has no app store'));
};
