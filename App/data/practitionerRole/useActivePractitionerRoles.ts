import { useEffect, useState } from 'react';
import { describeFailure } from '#/core/http/transportErrors';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import { PractitionerRoleAPI } from './PractitionerRoleAPI';

/** Who works for the nurse's organisation now. Nobody is known until the server has answered. */
export function useActivePractitionerRoles() {
  const [practitionerRoles, setPractitionerRoles] = useState<PractitionerRole[]>([]);
  useEffect(() => {
    const request = new AbortController();
    PractitionerRoleAPI.findAll(true, request.signal).then(setPractitionerRoles, (failure: unknown) =>
      console.warn('[usePractitionerRoles] Error while retrieving active practitioner roles', describeFailure(failure)),
    );
    return () => request.abort();
  }, []);
  return { practitionerRoles };
}
