import equal from 'fast-deep-equal/es6';
import { useEffect, useState } from 'react';
import { selectApiConfigured } from '#/core/app/appSelectors';
import { ClientVersionAPI, type ClientVersions } from '#/core/config/ClientVersionAPI';
import { Config } from '#/core/config/Config';
import { selectConnected } from '#/core/connection/connectionSelectors';
import { describeFailure } from '#/core/http/transportErrors';
import { useAppSelector } from '#/core/store/hooks';
import { VersionCheckUtil } from '#/foundation/util/VersionCheckUtil';

/** The server sends null when it asks for no version. */
const isBelow = (version?: string | null) =>
  typeof version === 'string' && VersionCheckUtil.isVersionOutdated(version, Config.APP_VERSION);

/** Whether the server asks for a newer app; checked again with each connection. */
export function useAppVersion() {
  const isConnected = useAppSelector(selectConnected);
  const isConfigured = useAppSelector(selectApiConfigured);
  const [versions, setVersions] = useState<ClientVersions>();

  useEffect(() => {
    if (!isConnected || !isConfigured) {
      return;
    }
    ClientVersionAPI.findByType('ANDROID').then(
      // The same versions render nothing again.
      found => setVersions(known => (equal(known, found) ? known : found)),
      (failure: unknown) => console.log('[useAppVersion] Error getClientVersionType', describeFailure(failure)),
    );
  }, [isConnected, isConfigured]);

  return {
    isBelowMinAppVersion: isBelow(versions?.minVersion),
    isBelowTargetAppVersion: isBelow(versions?.targetVersion),
  };
}
