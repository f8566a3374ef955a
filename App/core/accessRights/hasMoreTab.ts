import { AccessRightUtil, type GrantedRights } from './AccessRightUtil';
import { CREATE_VISIT, DISPLAY_COLLEAGUE, DISPLAY_PATIENT, DISPLAY_WORKLIST } from './accessRightLists';

/** Users without a worklist have a tab to search patients instead. */
export const hasMoreTab = (granted: GrantedRights): boolean =>
  AccessRightUtil.hasAccess(granted, DISPLAY_WORKLIST) &&
  AccessRightUtil.hasAccess(granted, [...CREATE_VISIT, ...DISPLAY_COLLEAGUE, ...DISPLAY_PATIENT], 'OR');
