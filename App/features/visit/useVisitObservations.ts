/*
 * Each time the screen gets the focus, it dispatches `findObservationsByVisit` for the visit in
 * `VisitContext`, if there is one and the nurse can read online. Nothing is returned: the thunk's
 * result is looked at here only to report a failure.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useContext } from 'react';

import { DISPLAY_PARAMETERS } from '#/core/accessRights/accessRightLists';
import { isConnectionError } from '#/core/http/transportErrors';
import { useAppDispatch } from '#/core/store/hooks';
import { findObservationsByVisit } from '#/data/observation/observationAsyncThunks';
import { ObservationCategoryCode } from '#/foundation/codes/ObservationCategoryCode';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { useHasAccess } from '#/features/context/useHasAccess';
import { VisitContext } from '#/features/context/VisitContext';

/** Loads the vital signs that were recorded on the open visit. */
export const useVisitObservations = (patientId: string) => {
  const dispatch = useAppDispatch();
  const { visit } = useContext(VisitContext);
  const hasAccess = useHasAccess(DISPLAY_PARAMETERS);
  const canRead = useCanPerformOnline() && hasAccess;
  const visitResourceId = visit?.resourceId;

  const read = useCallback(() => {
    if (!visitResourceId || !canRead) {
      return undefined;
    }
    const category = ObservationCategoryCode.VITAL_SIGNS;
    const reading = dispatch(findObservationsByVisit({ patientId, visitResourceId, category }));
    // The request isn't aborted when the screen loses the focus; the cleanup only keeps a late
    // failure from being shown elsewhere. Connection errors cause no message either.
    let isShown = true;
    void reading.then(result => {
      if (isShown && findObservationsByVisit.rejected.match(result) && !isConnectionError(result.payload)) {
        showErrorResponseMessage(ErrorMessageKey.GET_VITAL_PARAMETERS_VISIT, result.payload);
      }
    });
    return () => {
      isShown = false;
    };
  }, [dispatch, patientId, visitResourceId, canRead]);
  // `read` changes with `canRead`, so coming online while the screen is focused loads at once.
  useFocusEffect(read);
};
