import { useContext } from 'react';

import type { AccessRight } from '#/core/accessRights/AccessRight';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { PatientContext } from './PatientContext';

/** Whether the nurse has these rights in the file of the screen's patient. */
export const useHasAccess = (checkList?: readonly AccessRight[], operation?: 'AND' | 'OR'): boolean =>
  AccessRightUtil.hasAccess(useContext(PatientContext).accessRights, checkList, operation);
