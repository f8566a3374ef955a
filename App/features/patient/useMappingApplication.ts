import { openLink } from '#/device/links';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { Address } from '#/foundation/records/Address';
import { AddressUtil } from '#/foundation/util/AddressUtil';

/** The way to an address. The phone chooses the app, or asks the nurse. */
export const useMappingApplication = (address?: Address) => ({
  /** Does nothing for an address that isn't complete. */
  handleOpenMappingApp: async (): Promise<void> => {
    const link = AddressUtil.createGeoForAndroidNavigation(address);
    if (!link) {
      return;
    }
    try {
      await openLink(link);
    } catch {
      showErrorMessage({ errorKey: ErrorMessageKey.NAVIGATION_LINK });
    }
  },
});
