/*
 * Connects the monitor to the app: one effect passes it the tenant, user and environment, the
 * other the current screen. The effects are separate so that a new user or tenant doesn't
 * subscribe to the navigation again.
 */
import { useEffect, useState } from 'react';
import { Config } from '#/core/config/Config';
import { selectEnvironmentConfig } from '#/core/config/configSelectors';
import { NavigationService, navigationRef } from '#/core/navigation/NavigationService';
import { useAppSelector } from '#/core/store/hooks';
import { selectApmDisabledFeatureFlag, selectTenantName } from '#/core/tenant/tenantInfoSelectors';
import { selectUserInfo } from '#/core/user/userSelectors';
import { createMonitor } from './createMonitor';

const SAMPLE_RATE = 0.5;

export function useApm(): void {
  // React calls `createMonitor` without arguments, so the real agent is its default. The state
  // keeps the same monitor across renders.
  const [monitor] = useState(createMonitor);
  const { type: environment, analyticsUrl } = useAppSelector(selectEnvironmentConfig);
  const isDisabled = useAppSelector(selectApmDisabledFeatureFlag);
  const tenantName = useAppSelector(selectTenantName);
  const userId = useAppSelector(selectUserInfo)?.resourceId;

  useEffect(() => {
    const settings = {
      serviceName: Config.APM.SERVICE_NAME,
      serviceVersion: Config.APP_VERSION,
      serverUrl: analyticsUrl,
      environment,
      logLevel: 'error',
      breakdownMetrics: true,
      transactionSampleRate: SAMPLE_RATE,
      active: true,
    } as const;
    monitor.update({ isDisabled, settings, userId, tenantName });
  }, [monitor, environment, analyticsUrl, isDisabled, tenantName, userId]);

  useEffect(() => {
    const follow = () => monitor.follow(NavigationService.getCurrentRouteName());
    // The listener reports later changes only, so the screen that is already open is passed here.
    follow();
    return navigationRef.addListener('state', follow);
  }, [monitor]);
}
