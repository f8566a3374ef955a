import { useEffect } from 'react';
import { errorReporting } from '#/device/errorReporting';
import { Config } from '#/core/config/Config';
import { selectEidReader } from '#/core/config/configSelectors';
import { getEnvironmentConfig } from '#/core/config/environments';
import { useAppSelector } from '#/core/store/hooks';
import { selectTenantName } from '#/core/tenant/tenantInfoSelectors';
import { selectUser } from '#/core/user/userSelectors';
import { AnalyticsActions } from './AnalyticsActions';
import { AnalyticsCategories } from './AnalyticsCategories';
import { MatomoTracker } from './MatomoTracker';

const VERSION_DIMENSION = 1;
const READER_DIMENSION = 2;

/** Tells Matomo and the error reports who uses the app, and with which card reader. */
export function identifyUser(danteroPersonId?: string, tenantName?: string, eidReader = 'Unknown') {
  const isKnown = Boolean(danteroPersonId && tenantName);
  MatomoTracker.setUserId(isKnown ? `${tenantName}/${danteroPersonId}` : '');
  MatomoTracker.setDimension(READER_DIMENSION, eidReader);
  errorReporting.setUser(isKnown && danteroPersonId ? { username: danteroPersonId } : undefined);
  errorReporting.setTag('tenantLabel', isKnown ? tenantName : undefined);
  errorReporting.setTag('eid.reader', eidReader);
}

/** Statistics go to the servers of the build, whatever environment was chosen on the sign-in page. */
export function startAnalytics() {
  const { matomoSiteId, matomoUrl } = getEnvironmentConfig(Config.ENVIRONMENT);
  MatomoTracker.initialize(matomoSiteId, matomoUrl);
  MatomoTracker.setDimension(VERSION_DIMENSION, Config.APP_VERSION);
  MatomoTracker.trackEvent(AnalyticsCategories.APPLICATION, AnalyticsActions.START);
}

export function useAnalyticsSetup() {
  const danteroPersonId = useAppSelector(selectUser)?.danteroPersonId;
  const tenantName = useAppSelector(selectTenantName);
  const eidReader = useAppSelector(selectEidReader);

  // Runs before `startAnalytics`, so that the start is counted for the nurse who is signed in.
  useEffect(() => identifyUser(danteroPersonId, tenantName, eidReader), [danteroPersonId, tenantName, eidReader]);
  useEffect(startAnalytics, []);
}
