import type { Observation } from '#/foundation/records/Observation';
import type { WoundEvaluation } from '#/foundation/records/WoundEvaluation';
import { ObservationFormatter } from '#/foundation/util/ObservationFormatter';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';

/** What the nurse enters during a visit beside the visit's own form. */
export interface LinkedItems {
  /** With those that were stored before. */
  vitalSigns?: Observation[];
  woundEvaluations?: WoundEvaluation[];
}

/** The values that are new, or other than the stored ones: an older copy of what is stored now is neither. */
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
