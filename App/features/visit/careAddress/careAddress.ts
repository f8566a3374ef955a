import { ExecutedLocationType } from '#/foundation/codes/ExecutedLocationType';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import type { Visit } from '#/foundation/records/Visit';
import { ExecutedLocationUtil } from '#/foundation/util/ExecutedLocationUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';

/** Identifies the selected location in a list. A patient has only one domicile, so the id of that doesn't matter. */
export const getLocationKey = (location?: ExecutedLocation): string | undefined =>
  location?.type === ExecutedLocationType.DOMICILE ? ExecutedLocationType.DOMICILE : location?.resourceId;

/** Returns nothing for a location without an address. */
export const getCareAddress = ({ location }: Pick<Visit, 'location'>): ExecutedLocation | undefined =>
  location && ExecutedLocationUtil.hasAddress(location) ? location : undefined;

/** Returns what a press on a visit's care address opens: the list of locations, the domicile form, or nothing. */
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
  // Undefined locations haven't loaded yet: the list loads them itself.
  return executedLocations?.length === 0 ? 'addDomicile' : 'choose';
};
