import { createContext, useMemo, useState } from 'react';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { selectObservationsByVisit } from '#/data/observation/observationSelectors';
import type { Observation } from '#/foundation/records/Observation';
import type { Visit } from '#/foundation/records/Visit';
import type { WoundEvaluation } from '#/foundation/records/WoundEvaluation';
import { ObservationFormatter } from '#/foundation/util/ObservationFormatter';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { createVisitSession, type VisitSession } from './createVisitSession';
import { hasUnsavedItems } from './hasUnsavedItems';

export interface VisitContextValue {
  /** The visit that is open on its detail screen. */
  visit?: Visit;
  /** The vital signs entered for the visit, with those that were stored before; none without a value. */
  vitalSignsObservations?: Observation[];
  woundEvaluations?: WoundEvaluation[];
  /** Whether something was entered that isn't saved yet. */
  hasLinkedItems: boolean;
  /** Another visit, or none, drops what was entered; a fresher copy of the same keeps it. */
  setVisit: (visit?: Visit) => void;
  setVitalSignsObservations: (observations?: Observation[]) => void;
  /** For a deletion that ends late: whatever was entered meanwhile stays, on this visit or another. */
  removeVitalSigns: (observations: Observation[]) => void;
  /** Takes the place of an earlier evaluation of the same care act. */
  addWoundEvaluation: (evaluation: WoundEvaluation) => void;
  /**
   * Saves what was entered on the visit as the server or the queue gave it back, and reads that visit again. Fails when
   * something is refused: the nurse has read why, and what isn't saved stays for the next attempt. The files of the
   * visit's documents follow by themselves.
   */
  saveLinkedItems: (savedVisit: Visit) => Promise<void>;
}

/** Only the worklist stack opens visits. Read it with `useContext(VisitContext)`. */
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
  const { visit, vitalSigns, woundEvaluations } = session;
  const stored = useAppSelector(state =>
    selectObservationsByVisit(state, visit?.patient.resourceId, visit?.resourceId),
  );
  const contextValue = useMemo<VisitContextValue>(
    () => ({
      visit,
      vitalSignsObservations: vitalSigns?.filter(observation =>
        isNotBlank(ObservationFormatter.formatValue(observation)),
      ),
      woundEvaluations,
      hasLinkedItems: hasUnsavedItems({ vitalSigns, woundEvaluations }, stored),
      ...operations,
    }),
    [visit, vitalSigns, woundEvaluations, stored, operations],
  );
  return { VisitContextProvider: VisitContext.Provider, contextValue };
}
