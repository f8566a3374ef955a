import { ExecutedLocationType } from '#/foundation/codes/ExecutedLocationType';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import type { Visit } from '#/foundation/records/Visit';
import { ExecutedLocationUtil } from '#/foundation/util/ExecutedLocationUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';

/** By which a list marks the chosen location. A patient has one domicile, whatever id it carries. */
export const getLocationKey = (location?: ExecutedLocation): string | undefined =>
  location?.type === ExecutedLocationType.DOMICILE ? ExecutedLocationType.DOMICILE : location?.resourceId;

/** Where the visit takes place, as far as that is known. */
export const getCareAddress = ({ location }: Pick<Visit, 'location'>): ExecutedLocation | undefined =>
  location && ExecutedLocationUtil.hasAddress(location) ? location : undefined;

/** What a press on a visit's care address leads to: a choice, the form for a domicile, or nothing. */
export const findCareAddressAction = (
  visit: Pick<Visit, 'status' | 'location'>,
  executedLocations?: ExecutedLocation[],
): 'choose' | 'addDomicile' | undefined => {
  if (VisitUtil.isVisitExecuted(visit) || VisitUtil.isVisitCancelled(visit)) {
    return undefined;
  }
  if (executedLocations && executedLocations.length > 1) {
    return 'choose';
  }
  if (getCareAddress(visit)) {
    return undefined;
  }
  // The choice reads the list itself: what isn't known yet isn't a patient without a domicile.
  return executedLocations?.length === 0 ? 'addDomicile' : 'choose';
};
