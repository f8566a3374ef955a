import { createContext, useEffect, useMemo, useState } from 'react';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { selectObservationsByVisit } from '#/data/observation/observationSelectors';
import { selectDay } from '#/data/workList/visitSelectors';
import type { Observation } from '#/foundation/records/Observation';
import type { Visit } from '#/foundation/records/Visit';
import type { WoundEvaluation } from '#/foundation/records/WoundEvaluation';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { createVisitSession, type VisitSession } from './createVisitSession';
import { findUnsavedObservations, hasUnsavedItems } from './hasUnsavedItems';

interface VisitContextValue {
  /** The visit that is open on its detail screen, with the day of its form. */
  visit?: Visit;
  /** Those entered for the visit and those stored before, without empty ones. */
  vitalSignsObservations?: Observation[];
  woundEvaluations?: WoundEvaluation[];
  /** Whether something was entered that isn't saved yet. */
  hasLinkedItems: boolean;
  /** A newer copy of the same visit keeps what was entered; another visit replaces it. */
  setVisit: (visit?: Visit) => void;
  setVitalSignsObservations: (observations?: Observation[]) => void;
  /** Removes only these, so that what was entered while a deletion was running is kept. */
  removeVitalSigns: (observations: Observation[]) => void;
  /** Replaces an earlier evaluation of the same care act. */
  addWoundEvaluation: (evaluation: WoundEvaluation) => void;
  /**
   * Takes the visit as it was just saved, and refetches it afterwards. Rejects when something is refused: the nurse has
   * then seen why, and what isn't saved is kept for the next attempt.
   */
  saveLinkedItems: (savedVisit: Visit) => Promise<void>;
}

/** Provided by the worklist stack, the only one that opens visits. */
export const VisitContext = createContext<VisitContextValue>({
  hasLinkedItems: false,
  setVisit: () => undefined,
  setVitalSignsObservations: () => undefined,
  removeVitalSigns: () => undefined,
  addWoundEvaluation: () => undefined,
  saveLinkedItems: () => Promise.resolve(),
});

export function useVisitContext() {
  const store = useAppStore();
  const [session, setSession] = useState<VisitSession>({});
  const [operations] = useState(() => createVisitSession(store, setSession));
  const { visit: opened, vitalSigns, woundEvaluations } = session;
  const day = useAppSelector(state => opened && selectDay(state, opened));
  const visit = useMemo(() => (opened && day ? { ...opened, date: day } : undefined), [opened, day]);
  const stored = useAppSelector(state =>
    selectObservationsByVisit(state, visit?.patient.resourceId, visit?.resourceId),
  );
  useEffect(() => operations.recalculate(), [operations, stored]);
  const contextValue = useMemo<VisitContextValue>(
    () => ({
      visit,
      vitalSignsObservations: ObservationUtil.mergeStoredAndCurrentVisitObservations(
        findUnsavedObservations(vitalSigns, stored),
        stored,
      ).filter(ObservationUtil.hasValue),
      woundEvaluations,
      hasLinkedItems: hasUnsavedItems({ vitalSigns, woundEvaluations }, stored),
      ...operations,
    }),
    [visit, vitalSigns, woundEvaluations, stored, operations],
  );
  return { VisitContextProvider: VisitContext.Provider, contextValue };
}
