/*
 * Decides which actions a visit offers by combining its status with the user's rights, the
 * connection and the actions the server disallows. Each action gets its own yes or no, and the
 * list is what remains after dropping the refusals.
 */
import { AccessRightUtil, type GrantedRights } from '#/core/accessRights/AccessRightUtil';
import { DELETE_VISIT, UPDATE_VISIT } from '#/core/accessRights/accessRightLists';
import type { Visit } from '#/foundation/records/Visit';
import { ActionResourceUtil } from '#/foundation/util/ActionResourceUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';

export type VisitAction = 'edit' | 'saveWithoutIdentityValidation' | 'replan' | 'cancel' | 'delete';

interface Circumstances {
  canPerformOnline: boolean;
  /**
   * May be undefined while the rights are unknown; actions that need a right are then left out.
   */
  accessRights: GrantedRights;
}

/** What can be done with a visit besides executing or saving it, in the order of the sheet. */
export function defineAvailableVisitActions(
  visit: Visit,
  { canPerformOnline, accessRights }: Circumstances,
): VisitAction[] {
  const { isActionDisallowed } = ActionResourceUtil;
  const isPlanned = VisitUtil.isVisitPlanned(visit);
  const canUpdate = !isActionDisallowed(visit, 'VISIT_UPDATE');
  const isExecuted = VisitUtil.isVisitExecuted(visit);
  // Shared by 'replan' and 'delete': both need a connection and the right to delete.
  const canRemove = canPerformOnline && AccessRightUtil.hasAccess(accessRights, DELETE_VISIT);

  // The Record type makes the compiler demand a condition for each VisitAction, so a new action
  // can't be forgotten here. The order of the keys is the order of the result.
  const offers: Record<VisitAction, boolean> = {
    edit: isPlanned && canUpdate && AccessRightUtil.hasAccess(accessRights, UPDATE_VISIT),
    saveWithoutIdentityValidation:
      isPlanned && canUpdate && !visit.identityValidation && !VisitUtil.isVisitInFuture(visit),
    replan: canRemove && isExecuted && !isActionDisallowed(visit, 'VISIT_RESET'),
    cancel: isPlanned && !isActionDisallowed(visit, 'VISIT_CANCEL'),
    delete: canRemove && (isPlanned || isExecuted) && !isActionDisallowed(visit, 'VISIT_DELETE'),
  };
  // String keys keep the order in which they were written, so an executed visit online gives
  // 'replan' before 'delete'.
  return (Object.keys(offers) as VisitAction[]).filter(action => offers[action]);
}
