import { useTranslation } from 'react-i18next';

import { selectConnected } from '#/core/connection/connectionSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { TestIds } from '#/ui/testIds/TestIds';
import { ConnectionStrip } from './ConnectionStrip';

/** Stands under a header while the device is offline. */
export const OfflineComponent = () => {
  const { t } = useTranslation();
  // Until the connection is first known, nothing is claimed about it.
  const isOffline = useAppSelector(selectConnected) === false;
  return (
    isOffline && <ConnectionStrip type="danger" text={t('offlineLabel')} testID={TestIds.offlineComponent.OFFLINE} />
  );
};
