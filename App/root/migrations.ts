import { FeatureFlags } from '#/core/tenant/FeatureFlags';
import { DateFormatter } from '#/foundation/util/DateFormatter';

export const MIGRATION_VERSION = 7;

type Stored = Record<string, unknown>;
type Migration = (state: Stored) => Stored;

function asRecord(value: unknown): Stored {
  return typeof value === 'object' && value !== null ? (value as Stored) : {};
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

/**
 * What the server had refused of a visit used to become the visit's draft. Returns it to its entry in the list of refused
 * changes, if that is still there.
 */
function returnRefusedInput(state: Stored): Stored {
  const entries = (Array.isArray(state.failedQueueEntries) ? state.failedQueueEntries : []).map(asRecord);
  const now = DateFormatter.formatIsoNow();
  const entered = new Map<unknown, Stored>();
  const drafts = Object.entries(asRecord(state.drafts)).map(([visitId, value]) => {
    const { refusedIn, form, ...draft } = asRecord(value);
    const isListed = entries.some(({ queueObject }) => refusedIn && asRecord(queueObject).id === refusedIn);
    if (form && isListed) {
      entered.set(refusedIn, asRecord(form));
      return [visitId, { ...draft, since: now }] as const;
    }
    const { executionDateTime } = asRecord(asRecord(form).values);
    return [
      visitId,
      { ...draft, ...(form !== undefined && { form }), since: (refusedIn && executionDateTime) || now },
    ] as const;
  });
  const visitIds = new Set([...entered.values()].map(({ values }) => asRecord(values).resourceId));
  const failedQueueEntries = entries.flatMap(({ isInDraft, ...entry }) => {
    const queueObject = asRecord(entry.queueObject);
    const form = entered.get(queueObject.id);
    if (form) {
      return { ...entry, queueObject: { ...queueObject, originally: form.record }, entered: form.values };
    }
    // A later change of the same visit: the draft had it too.
    return isInDraft && visitIds.has(queueObject.resourceId) ? [] : entry;
  });
  return { ...state, failedQueueEntries, drafts: Object.fromEntries(drafts) };
}

/** The place of a form: those without a visit had "none" in the place of its id. */
const placeOf = (visitResourceId: unknown) => (visitResourceId === 'none' ? {} : { visitResourceId });

/** What a nurse hadn't confirmed in a form used to belong to the draft of its visit. */
function separateForms(stored: unknown): { drafts: Stored; keptForms: Stored[] } {
  const keptForms: Stored[] = [];
  const drafts: Stored = {};
  for (const [visitId, value] of Object.entries(asRecord(stored))) {
    const { unconfirmed, leftPhotos, keptFrom: replaces, ...draft } = asRecord(value);
    const [inputs, photos] = [unconfirmed, leftPhotos].map(list => (Array.isArray(list) ? list.map(asRecord) : []));
    for (const form of new Set([...inputs!, ...photos!].map(item => item.form))) {
      const input = inputs!.find(item => item.form === form)?.input;
      keptForms.push({
        ...placeOf(visitId),
        form,
        since: draft.since,
        input: typeof input === 'string' ? { text: input, former: '' } : input,
        photos: photos!.filter(item => item.form === form),
      });
    }
    if (visitId !== 'none') {
      drafts[visitId] = { ...draft, ...(replaces !== undefined && { replaces }) };
    }
  }
  return { drafts, keptForms };
}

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
  6: state => {
    const { sync, visit, heldQueues } = state;
    const { queues } = asRecord(heldQueues);
    const { failedQueueEntries, drafts } = returnRefusedInput({ ...asRecord(sync), drafts: asRecord(visit).drafts });
    return {
      ...state,
      ...(sync !== undefined && { sync: { ...asRecord(sync), failedQueueEntries } }),
      ...(visit !== undefined && { visit: { ...asRecord(visit), drafts } }),
      ...(Array.isArray(queues) && {
        heldQueues: { ...asRecord(heldQueues), queues: queues.map(queue => returnRefusedInput(asRecord(queue))) },
      }),
    };
  },
  7: state => {
    const { visit, heldQueues } = state;
    const { queues } = asRecord(heldQueues);
    const { openCamera, ...open } = asRecord(visit);
    const { drafts, keptForms: forms } = separateForms(open.drafts);
    const { visitResourceId, ...camera } = asRecord(openCamera);
    return {
      ...state,
      ...(visit !== undefined && {
        visit: { ...open, drafts },
        keptForms: {
          forms,
          ...(openCamera !== undefined && { openCamera: { ...camera, ...placeOf(visitResourceId) } }),
        },
      }),
      ...(Array.isArray(queues) && {
        heldQueues: {
          ...asRecord(heldQueues),
          queues: queues.map(asRecord).map(queue => ({ ...queue, ...separateForms(queue.drafts) })),
        },
      }),
    };
  },
};
