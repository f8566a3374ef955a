import { useContext } from 'react';

import type { AccessRight } from '#/core/accessRights/AccessRight';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { useFocusedLoad, type FocusedLoadOptions } from '#/ui/components/useFocusedLoad';
import { PatientContext } from '#/features/context/PatientContext';

/** `useFocusedLoad` for a part of a patient's file. Sends no request if the nurse may not see that part. */
export const useFileLoad = <Item>(
  checkList: readonly AccessRight[],
  load: (signal: AbortSignal) => Promise<Item>,
  options?: FocusedLoadOptions,
) => {
  const { accessRights } = useContext(PatientContext);
  return useFocusedLoad(AccessRightUtil.hasAccess(accessRights, checkList) ? load : undefined, options);
};
