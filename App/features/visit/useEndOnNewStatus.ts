import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

import { hideFlashMessage } from '#/device/flashMessages';
import type { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { Visit } from '#/foundation/records/Visit';
import { useIsSaving } from '#/ui/components/useIsSaving';
import { useLeave } from '#/ui/components/useLeave';
import { tellNewStatus } from './tellNewStatus';

/**
 * Closes the screen when a colleague has given its visit another status than the one for which it was opened, and returns
 * whether he has. Tells the nurse what he has done, unless `isToldBelow`: the open visit below does.
 */
export function useEndOnNewStatus(visit: Visit | undefined, status: VisitStatus, isToldBelow = false): boolean {
  const hasNewStatus = visit !== undefined && visit.status !== status;
  const leave = useLeave();
  const end = useEffectEvent(() => {
    if (!leave()) {
      return;
    }
    if (isToldBelow) {
      hideFlashMessage();
    } else if (visit) {
      tellNewStatus(visit);
    }
  });
  const isSaving = useIsSaving();
  const isFocused = useIsFocused();
  // After a failed save, whose message would otherwise replace this one.
  const mustEnd = hasNewStatus && !isSaving && isFocused;
  useEffect(() => {
    if (mustEnd) {
      end();
    }
  }, [mustEnd]);
  return hasNewStatus;
}
