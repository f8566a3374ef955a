import { FeatureFlags } from '#/core/tenant/FeatureFlags';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { isObject } from '#/foundation/util/isObject';

export const MIGRATION_VERSION = 5;

type Stored = Record<string, unknown>;
type Migration = (state: Stored) => Stored;

function asRecord(value: unknown): Stored {
  return isObject(value) ? value : {};
}

const OLD_FLAGS = [
  ['covid', FeatureFlags.COVID],
  ['mergeVisitEnabled', FeatureFlags.MERGE_VISIT],
  ['screenshotsAllowed', FeatureFlags.SCREENSHOTS_ALLOWED],
] as const;

const WRAPPED_LISTS = [
  'relationships',
  'specialities',
  'countries',
  'nationalities',
  'zipCities',
  'encounterStatusReasons',
  'woundOrigins',
  'woundTypes',
  'conditions',
  'objectives',
  'interventionCodes',
  'additionalInterventionCodes',
];

/** Each migrates the state to its version. A slice that the stored state lacks stays absent. */
export const persistMigrations: Record<number, Migration> = {
  0: ({ featureFlags, ...state }) => {
    const old = asRecord(featureFlags);
    const { user: userProfile, ...user } = asRecord(state.user);
    return {
      ...state,
      tenantInfo: { ...old, featureFlags: OLD_FLAGS.filter(([name]) => old[name]).map(([, flag]) => flag) },
      ...(state.user !== undefined && { user: { ...user, userProfile } }),
    };
  },
  1: ({ worklist, dynamicTranslations, interventionConcept, ...state }) => {
    const { dayparts, worklist: days, ...rest } = asRecord(worklist);
    return {
      ...state,
      ...(worklist !== undefined && { workList: { ...rest, dayParts: dayparts, workList: days } }),
      referenceData: { ...asRecord(dynamicTranslations), interventionCodes: interventionConcept },
    };
  },
  2: state => {
    const lists = asRecord(state.referenceData);
    return {
      ...state,
      referenceData: Object.fromEntries(WRAPPED_LISTS.map(name => [name, { data: lists[name] ?? [] }])),
    };
  },
  3: state => {
    if (state.sync === undefined) {
      return state;
    }
    const sync = asRecord(state.sync);
    const timestamp = DateFormatter.formatIsoNow();
    const entries = Array.isArray(sync.failedQueueEntries) ? sync.failedQueueEntries : [];
    const failedQueueEntries = entries.map(entry => ({ ...asRecord(entry), timestamp }));
    return {
      ...state,
      sync: {
        ...sync,
        failedQueueEntries,
        ...(sync.offlineReport !== undefined && {
          offlineReport: { ...asRecord(sync.offlineReport), failedQueueEntries },
        }),
      },
    };
  },
  4: ({ vitalParameters, ...state }) => ({
    ...state,
    referenceData: { ...asRecord(state.referenceData), bodySites: { data: [] } },
    ...(vitalParameters !== undefined && { observation: vitalParameters }),
  }),
  5: ({ patientLocation: _removed, ...state }) => state,
};
