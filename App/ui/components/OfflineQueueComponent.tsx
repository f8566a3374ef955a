import { useTranslation } from 'react-i18next';

import { selectInitializingOnline } from '#/core/app/appSelectors';
import { selectIsDayLoaded } from '#/core/connection/connectionSelectors';
import { useAppSelector } from '#/core/store/hooks';
import type { RootState } from '#/core/store/RootState';
import { selectOfflineQueueSize } from '#/data/outbox/syncSelectors';
import { TestIds } from '#/ui/testIds/TestIds';
import { ConnectionStrip } from './ConnectionStrip';

const selectIsCatchingUp = (state: RootState): boolean =>
  Boolean(selectInitializingOnline(state)) && (selectOfflineQueueSize(state) > 0 || !selectIsDayLoaded(state));

/** Shown below a header while the app syncs after the nurse has worked offline. */
export const OfflineQueueComponent = () => {
  const { t } = useTranslation();
  const isCatchingUp = useAppSelector(selectIsCatchingUp);
  return (
    isCatchingUp && (
      <ConnectionStrip type="warning" text={t('offlineQueueLabel')} testID={TestIds.offlineComponent.OFFLINE_QUEUE} />
    )
  );
};
