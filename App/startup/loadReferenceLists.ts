import { loadObservationTemplates } from '#/core/referenceData/observationTemplatesAsyncThunks';
import {
  loadAdditionalWoundCareInterventions,
  loadInterventions,
  loadReferenceData,
} from '#/core/referenceData/referenceDataAsyncThunks';
import type { AppDispatch } from '#/core/store/RootState';

/** Loads the options that forms offer, in the language of the app. */
export const loadReferenceLists = () => (dispatch: AppDispatch) =>
  Promise.all([
    dispatch(loadReferenceData()),
    dispatch(loadObservationTemplates()),
    dispatch(loadInterventions()),
    dispatch(loadAdditionalWoundCareInterventions()),
  ]);
