import { AccessRightUtil, type HeldRights } from './AccessRightUtil';
import { CREATE_VISIT, DISPLAY_COLLEAGUE, DISPLAY_PATIENT, DISPLAY_WORKLIST } from './accessRightLists';

/** Users without a worklist have a tab to search patients instead. */
export const hasMoreTab = (held: HeldRights): boolean =>
  AccessRightUtil.hasAccess(held, DISPLAY_WORKLIST) &&
  AccessRightUtil.hasAccess(held, [...CREATE_VISIT, ...DISPLAY_COLLEAGUE, ...DISPLAY_PATIENT], 'OR');
