import { useEffect } from 'react';
import { useAppSelector } from '#/core/store/hooks';
import { selectScreenshotFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import { screenshotShield } from '#/device/screenshotShield';

/** Patients' data stays out of pictures of the screen unless the tenant allows them. */
export function useSecurityShield(): void {
  const areScreenshotsAllowed = useAppSelector(selectScreenshotFeatureFlag);
  useEffect(() => {
    const change = areScreenshotsAllowed ? screenshotShield.deactivate : screenshotShield.activate;
    change().catch(() => console.error('[UseSecurityShield] The shield could not be changed'));
  }, [areScreenshotsAllowed]);
}
