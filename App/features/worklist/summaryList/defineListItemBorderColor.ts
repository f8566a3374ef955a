/*
 * Picks the colour of a row's left edge: none for a planned visit, grey for a cancelled one,
 * otherwise by identity validation and date.
 */
import type { VisitSummary } from '#/foundation/records/VisitSummary';
import { Colors } from '#/foundation/theme/Colors';
import { IdentityValidationUtil } from '#/foundation/util/IdentityValidationUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';

/** The colour shows how well the patient's identity was checked. */
export function defineListItemBorderColor(visit: Pick<VisitSummary, 'status' | 'date' | 'identityValidation'>): string {
  if (VisitUtil.isVisitPlanned(visit)) {
    // The edge keeps its place and is merely unseen.
    return 'transparent';
  }
  return VisitUtil.isVisitCancelled(visit)
    ? Colors.gray500
    : IdentityValidationUtil.getIconColorForIdentityValidation(visit.identityValidation, visit.date);
}
