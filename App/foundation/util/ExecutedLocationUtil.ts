import { ExecutedLocationType } from '#/foundation/codes/ExecutedLocationType';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import { isBlank } from './TextUtil';

export const ExecutedLocationUtil = {
  /** A visit's location among those of its patient, who has only one domicile. */
  getLocationWithId: (
    locations: ExecutedLocation[],
    type?: ExecutedLocationType,
    resourceId?: string,
  ): ExecutedLocation | undefined => {
    if (type === ExecutedLocationType.DOMICILE) {
      return locations.find(location => location.type === ExecutedLocationType.DOMICILE);
    }
    return isBlank(resourceId) ? undefined : locations.find(location => location.resourceId === resourceId);
  },
};
