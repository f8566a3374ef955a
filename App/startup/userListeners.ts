import { getDeviceLanguage, setAppLanguage } from '#/localisation/i18n';
import { loadObservationTemplates } from '#/core/referenceData/observationTemplatesAsyncThunks';
import {
  loadAdditionalWoundCareInterventions,
  loadInterventions,
  loadReferenceData,
} from '#/core/referenceData/referenceDataAsyncThunks';
import type { StartAppListening } from '#/core/store/startAppListening';

export function setupUserListeners(startListening: StartAppListening) {
  startListening({
    predicate: (_, state, before) => state.user.language !== before.user.language,
    effect: (_, { getState, dispatch }) => {
      const { user, app } = getState();
      setAppLanguage(user.language || getDeviceLanguage());
      if (user.language && !app.initializingOnline) {
        void dispatch(loadReferenceData());
        void dispatch(loadObservationTemplates());
        void dispatch(loadInterventions());
        void dispatch(loadAdditionalWoundCareInterventions());
      }
    },
  });
}
