/*
 * Opens the tenant's channel once the user agent and a valid token are known. The first effect
 * finds the user agent, the second waits for it and opens the channel again when the token or
 * address changes.
 */
import { useEffect, useState } from 'react';
import { selectAccessToken, selectShouldRefreshAccessToken } from '#/core/auth/authSelectors';
import { selectEnvironmentConfig } from '#/core/config/configSelectors';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { openTenantChannel } from '#/core/tenant/openTenantChannel';
import { getDeviceUserAgent } from '#/device/userAgent';

/** Keeps one connection open, with the current token; none while the token is being renewed. */
export function useWebSocketSetup(): void {
  const dispatch = useAppDispatch();
  const accessToken = useAppSelector(selectAccessToken);
  const isTokenOutdated = useAppSelector(selectShouldRefreshAccessToken);
  const { webSocketUrl: url } = useAppSelector(selectEnvironmentConfig);
  const [userAgent, setUserAgent] = useState<string>();

  useEffect(() => {
    // An answer that arrives after the cleanup is ignored.
    let isCurrent = true;
    getDeviceUserAgent().then(
      agent => isCurrent && setUserAgent(agent),
      () => console.log('[useWebSocketSetup] The device tells no user agent'),
    );
    return () => {
      isCurrent = false;
    };
  }, [accessToken]);

  useEffect(() => {
    if (!userAgent || !accessToken || isTokenOutdated) {
      return undefined;
    }
    // The returned function becomes the effect's cleanup, so React runs it before the next channel
    // is opened and on unmount.
    return openTenantChannel({ url, accessToken, userAgent }, dispatch);
  }, [dispatch, userAgent, accessToken, isTokenOutdated, url]);
}
