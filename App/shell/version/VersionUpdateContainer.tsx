import { useState } from 'react';
import { UpdateModal } from './UpdateModal';
import { useAppVersion } from './useAppVersion';

/** Once closed by the nurse, it opens again only when the server asks for another update. */
export const VersionUpdateContainer = () => {
  const { isBelowMinAppVersion, isBelowTargetAppVersion } = useAppVersion();
  const update = isBelowMinAppVersion ? 'must' : isBelowTargetAppVersion ? 'can' : undefined;
  const [closedUpdate, setClosedUpdate] = useState<string>();
  if (closedUpdate !== undefined && closedUpdate !== update) {
    setClosedUpdate(undefined);
  }
  return (
    <UpdateModal
      title={update === 'must' ? 'updateModal.must' : 'updateModal.can'}
      visible={update !== undefined && update !== closedUpdate}
      updateCloseable={update !== 'must'}
      onClose={() => setClosedUpdate(update)}
    />
  );
};
