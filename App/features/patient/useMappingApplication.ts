import { openLink } from '#/device/links';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { Address } from '#/foundation/records/Address';
import { AddressUtil } from '#/foundation/util/AddressUtil';

/** The way to an address. The phone chooses the app, or asks the nurse. */
export const useMappingApplication = (address?: Address) => {
  const link = AddressUtil.createGeoForAndroidNavigation(address);
  return {
    /** An address that isn't complete can't be looked up: offer no way to it. */
    canOpenMappingApp: link !== undefined,
    handleOpenMappingApp: async (): Promise<void> => {
      if (!link) {
        return;
      }
      try {
        await openLink(link);
      } catch {
        showErrorMessage({ errorKey: ErrorMessageKey.NAVIGATION_LINK });
      }
    },
  };
};
