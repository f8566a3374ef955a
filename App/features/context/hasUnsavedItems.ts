import type { Observation } from '#/foundation/records/Observation';
import type { WoundEvaluation } from '#/foundation/records/WoundEvaluation';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';

/**
 * What the nurse enters or changes during a visit beside the visit's own form. Nothing else: a copy of a stored value
 * can't be told from an entry once a colleague has corrected that value.
 */
export interface LinkedItems {
  vitalSigns?: Observation[];
  woundEvaluations?: WoundEvaluation[];
}

/** Returns the values that differ from the stored ones, as changes of their newest copies. */
export const findUnsavedObservations = (observations: Observation[] = [], stored: Observation[]): Observation[] =>
  observations.flatMap(observation => {
    const known = stored.find(other => ObservationUtil.isSameObservation(other, observation));
    const isSaved = known && ObservationUtil.areEqual([known], [observation]);
    if (isSaved || !ObservationUtil.hasValue(observation)) {
      return [];
    }
    return known && known.version > observation.version ? { ...observation, version: known.version } : observation;
  });

export const hasUnsavedItems = ({ vitalSigns, woundEvaluations = [] }: LinkedItems, stored: Observation[]): boolean =>
  findUnsavedObservations(vitalSigns, stored).length > 0 || woundEvaluations.length > 0;
