import { openLink } from '#/device/links';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { Address } from '#/foundation/records/Address';
import { AddressUtil } from '#/foundation/util/AddressUtil';

/** Opens the route to an address. The phone chooses the map app, or asks the nurse. */
export const useMappingApplication = (address?: Address) => {
  const link = AddressUtil.createGeoForAndroidNavigation(address);
  return {
    /** False if the address is incomplete. */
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
