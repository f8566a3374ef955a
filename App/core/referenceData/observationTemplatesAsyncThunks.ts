import { ObservationSet } from '#/foundation/codes/ObservationSet';
import type { ObservationSetEntry } from '#/foundation/records/ObservationSetEntry';
import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import type { RootState } from '#/core/store/RootState';
import { ReferenceDataAPI } from './ReferenceDataAPI';
import { fetchInAppLanguage, isUpToDate } from './SyncedData';

/** A set that could not be had is absent. */
export interface ObservationTemplates {
  basic?: ObservationSetEntry[];
  wound?: ObservationSetEntry[];
}

async function findEntries(set: ObservationSet): Promise<ObservationSetEntry[] | undefined> {
  try {
    return (await ReferenceDataAPI.findObservationSetTemplate(set)).entries;
  } catch (error) {
    console.error(`[ObservationTemplateAsyncThunks] Error when fetching observation templates for ${set}`, error);
    return undefined;
  }
}

function areComplete({ observationTemplates }: RootState): boolean {
  const { vitalParameterTemplates, woundEvaluationTemplates, templatesSyncDate, language, incomplete } =
    observationTemplates;
  return (
    isUpToDate({ lastSyncDate: templatesSyncDate, language }) &&
    !incomplete &&
    vitalParameterTemplates.length > 0 &&
    woundEvaluationTemplates.length > 0
  );
}

/** Rejected only when neither set could be had. */
export const loadObservationTemplates = createAppAsyncThunk<ObservationTemplates | undefined, void>(
  'observationTemplate/loadObservationTemplates',
  async (_, { getState, rejectWithValue }) => {
    if (!selectCanAskServer(getState()) || areComplete(getState())) {
      return undefined;
    }
    const templates = await fetchInAppLanguage(async () => ({
      basic: await findEntries(ObservationSet.BASIC),
      wound: await findEntries(ObservationSet.WOUND),
    }));
    return templates.basic || templates.wound ? templates : rejectWithValue(undefined);
  },
);
