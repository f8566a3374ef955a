import { useTranslation } from 'react-i18next';

import { selectConnected } from '#/core/connection/connectionSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { TestIds } from '#/ui/testIds/TestIds';
import { ConnectionStrip } from './ConnectionStrip';

/** Shown below a header while the device is offline. */
export const OfflineComponent = () => {
  const { t } = useTranslation();
  // Undefined until the connection is known.
  const isOffline = useAppSelector(selectConnected) === false;
  return (
    isOffline && <ConnectionStrip type="danger" text={t('offlineLabel')} testID={TestIds.offlineComponent.OFFLINE} />
  );
};
