import { useState } from 'react';
import { UpdateModal } from './UpdateModal';
import { useAppVersion } from './useAppVersion';

/** Over the whole app. Closed by the nurse, it comes back only when the server's wishes change. */
export const VersionUpdateContainer = () => {
  const { isBelowMinAppVersion, isBelowTargetAppVersion } = useAppVersion();
  const wish = isBelowMinAppVersion ? 'must' : isBelowTargetAppVersion ? 'can' : undefined;
  const [closedWish, setClosedWish] = useState<string>();
  if (closedWish !== undefined && closedWish !== wish) {
    setClosedWish(undefined);
  }
  return (
    <UpdateModal
      title={wish === 'must' ? 'updateModal.must' : 'updateModal.can'}
      visible={wish !== undefined && wish !== closedWish}
      updateCloseable={wish !== 'must'}
      onClose={() => setClosedWish(wish)}
    />
  );
};
