import type { Observation } from '#/foundation/records/Observation';
import type { WoundEvaluation } from '#/foundation/records/WoundEvaluation';
import { ObservationFormatter } from '#/foundation/util/ObservationFormatter';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';

/** What the nurse enters during a visit beside the visit's own form. */
export interface LinkedItems {
  /** Including the stored ones. */
  vitalSigns?: Observation[];
  woundEvaluations?: WoundEvaluation[];
}

/** Returns the values that are new or changed. An older copy of a stored value counts as saved. */
export const findUnsavedObservations = (observations: Observation[] = [], stored: Observation[]): Observation[] =>
  observations.filter(observation => {
    const known = stored.find(other => ObservationUtil.isSameObservation(other, observation));
    return (
      isNotBlank(ObservationFormatter.formatValue(observation)) &&
      !(known && (known.version > observation.version || ObservationUtil.areEqual([known], [observation])))
    );
  });

export const hasUnsavedItems = ({ vitalSigns, woundEvaluations = [] }: LinkedItems, stored: Observation[]): boolean =>
  findUnsavedObservations(vitalSigns, stored).length > 0 ||
  woundEvaluations.some(({ observations }) => observations.length > 0);
