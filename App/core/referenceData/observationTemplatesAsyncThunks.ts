/*
 * Loads the basic and the wound template together as one daily read. `findEntries` turns a failure
 * into undefined, so that one set can arrive without the other, and `areComplete` decides from the
 * stored state whether a load is due at all.
 */
import { ObservationSet } from '#/foundation/codes/ObservationSet';
import type { ObservationSetEntry } from '#/foundation/records/ObservationSetEntry';
import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import { describeFailure } from '#/core/http/transportErrors';
import { createRead } from '#/core/store/createRead';
import type { RootState } from '#/core/store/RootState';
import { ReferenceDataAPI } from './ReferenceDataAPI';
import { fetchInAppLanguage, isUpToDate } from './SyncedData';

/** A set that could not be loaded is absent. */
interface ObservationTemplates {
  basic?: ObservationSetEntry[];
  wound?: ObservationSetEntry[];
}

async function findEntries(set: ObservationSet): Promise<ObservationSetEntry[] | undefined> {
  try {
    return await ReferenceDataAPI.findObservationSetTemplate(set);
  } catch (error) {
    console.error(`[ObservationTemplatesAsyncThunks] ${set} could not be loaded`, describeFailure(error));
    return undefined;
  }
}

/**
 * An empty list counts as missing, so it is requested again even if it was stored today.
 */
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

/** Rejected only when neither set could be loaded. */
export const loadObservationTemplates = createRead(
  'observationTemplate/loadObservationTemplates',
  state => selectCanAskServer(state) && !areComplete(state),
  async (): Promise<ObservationTemplates> => {
    // Both sets are fetched anew if the language changes meanwhile, so they share one language.
    const [basic, wound] = await fetchInAppLanguage(() =>
      Promise.all([findEntries(ObservationSet.BASIC), findEntries(ObservationSet.WOUND)]),
    );
    // With a single set the read still succeeds, and the slice marks itself incomplete.
    if (!basic && !wound) {
      throw { message: 'No template could be loaded' };
    }
    return { basic, wound };
  },
);
