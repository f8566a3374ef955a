/*
 * Builds a thunk that asks the server for a wound's observations, turns to the store when the
 * request fails, and sorts either list the same way.
 */
import type { AppDispatch, RootState } from '#/core/store/RootState';
import { findObservationsByWoundCondition } from '#/data/observation/observationAsyncThunks';
import { selectMostRecentWoundObservations } from '#/data/observation/observationSelectors';
import type { Observation } from '#/foundation/records/Observation';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';

export const ObservationService = {
  /**
   * Returns a wound's latest observations, newest first: from the server, or else the stored ones. A thunk that never
   * rejects.
   */
  findMostRecentWoundObservations:
    (patientResourceId: string, woundConditionResourceId: string, carePlanResourceId?: string) =>
    async (dispatch: AppDispatch, getState: () => RootState): Promise<Observation[]> => {
      // Not unwrapped: a failed request resolves to a rejected action, which becomes `undefined`
      // below.
      const result = await dispatch(findObservationsByWoundCondition({ patientResourceId, woundConditionResourceId }));
      const latest = findObservationsByWoundCondition.fulfilled.match(result) ? result.payload : undefined;
      // `??` keeps an empty list from the server; the stored ones are used only when there is no
      // list at all.
      const observations =
        latest?.observations ??
        selectMostRecentWoundObservations(getState(), patientResourceId, carePlanResourceId, woundConditionResourceId);
      return ObservationUtil.sortNewestFirst(observations);
    },
};
