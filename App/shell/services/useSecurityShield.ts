/*
 * Switches the screenshot shield on mount and whenever the tenant's flag changes; a failure is
 * logged and not tried again until then.
 */
import { useEffect } from 'react';
import { useAppSelector } from '#/core/store/hooks';
import { selectScreenshotFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import { screenshotShield } from '#/device/screenshotShield';

/** Prevents screenshots, which would show patients' data, unless the tenant allows them. */
export function useSecurityShield(): void {
  const areScreenshotsAllowed = useAppSelector(selectScreenshotFeatureFlag);
  useEffect(() => {
    // A flag that is still `undefined` counts as not allowed.
    const change = areScreenshotsAllowed ? screenshotShield.deactivate : screenshotShield.activate;
    change().catch(() => console.error('[useSecurityShield] The shield could not be changed'));
  }, [areScreenshotsAllowed]);
}
