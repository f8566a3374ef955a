/*
 * Loads the active practitioner roles when a component mounts and keeps them in that component's
 * state, so components that use the hook don't share a result.
 */
import { useEffect, useState } from 'react';
import { describeFailure } from '#/core/http/transportErrors';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import { PractitionerRoleAPI } from './PractitionerRoleAPI';

/** Returns everyone who currently works for the nurse's organisation. Empty until the server has answered. */
export function useActivePractitionerRoles() {
  const [practitionerRoles, setPractitionerRoles] = useState<PractitionerRole[]>([]);
  useEffect(() => {
    const request = new AbortController();
    // After a failure the list stays empty and only a warning is logged.
    PractitionerRoleAPI.findAll(true, request.signal).then(setPractitionerRoles, (failure: unknown) =>
      console.warn('[usePractitionerRoles] Error while retrieving active practitioner roles', describeFailure(failure)),
    );
    // Cancels a request that is still running when the component unmounts.
    return () => request.abort();
  }, []);
  return { practitionerRoles };
}
