/*
 * Reads a patient's observations from the server, and records, corrects and deletes them.
 * Recording goes through `carryOutChange`, so it can wait for a connection, while updating or
 * deleting a single observation is refused offline. These two also keep a visit's BMI in line with
 * its weight and height: `findBmiAfter` works out the correction from the measures as they were
 * before the change, and `correctBmi` passes it to the recording or the deleting thunk. The order
 * of these steps decides what is left when one of them fails.
 */
import { requireList } from '#/core/http/foreignAnswers';
import { createOperation } from '#/core/store/createOperation';
import { createRead } from '#/core/store/createRead';
import type { OperationApi } from '#/core/store/OperationApi';
import type { RootState } from '#/core/store/RootState';
import { ObservationCategoryCode } from '#/foundation/codes/ObservationCategoryCode';
import { BMI_CODE, HEIGHT_CODE, WEIGHT_CODE } from '#/foundation/codes/observationCodes';
import { ObservationSet } from '#/foundation/codes/ObservationSet';
import { mapActionResponseToErrorResponse } from '#/foundation/records/ActionResponse';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import type { Observation } from '#/foundation/records/Observation';
import type { PatientObservations } from '#/foundation/records/PatientObservations';
import { DateUtil } from '#/foundation/util/DateUtil';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { selectCalculatedBmiTemplate } from '#/core/referenceData/observationTemplatesSelectors';
import { completeObservations } from '#/foundation/util/completeRecords';
import { carryOutChange } from '#/data/outbox/carryOutChange';
import { keepLocalChanges } from '#/data/outbox/keepLocalChanges';
import { QueueObjectAction } from '#/data/outbox/queueObject';
import { selectVisit } from '#/data/workList/workListSelectors';
import { ObservationAPI, type LatestObservation } from './ObservationAPI';
import { selectAllObservations } from './observationSelectors';

const createObservationRead = <Result, Query>(
  name: string,
  read: (query: Query, getState: () => RootState) => Promise<Result>,
) => createRead(`observation/${name}`, selectCanPerformOnline, read);

/**
 * A template entry without an observation has no value and drops out here, so the result can be
 * shorter than the template.
 */
const getValues = (latest: LatestObservation[]): Observation[] =>
  completeObservations(latest.flatMap(({ value }) => value ?? []));

interface ObservationsQuery {
  patientId: string;
  set: ObservationSet;
}

/** Without those that wait in the queue. */
const findStored = ({ observation }: RootState, patientId: string): Observation[] =>
  observation.patientObservations.find(list => list.patientId === patientId)?.observations ?? [];

export const findObservations = createObservationRead(
  'findObservations',
  async ({ patientId, set }: ObservationsQuery, getState): Promise<PatientObservations> => {
    // Must be taken before the request. The store can change while the server answers, so
    // `keepLocalChanges` gets the stored observations from before and from after it.
    const before = findStored(getState(), patientId);
    const latest = getValues(await ObservationAPI.findAll(patientId, set));
    const state = getState();
    return { patientId, observations: keepLocalChanges(latest, findStored(state, patientId), state, before) };
  },
);

interface InterventionObservationsQuery extends ObservationsQuery {
  interventionResourceId: string;
  abortSignal?: AbortSignal;
}

export const findObservationsByIntervention = createObservationRead(
  'findObservationsByIntervention',
  async ({ patientId, interventionResourceId, set, abortSignal }: InterventionObservationsQuery) => {
    const latest = await ObservationAPI.findAllByIntervention(patientId, interventionResourceId, set, abortSignal);
    return { patientId, observations: getValues(latest) };
  },
);

interface WoundObservationsQuery {
  patientResourceId: string;
  woundConditionResourceId: string;
}

export const findObservationsByWoundCondition = createObservationRead(
  'findObservationsByWoundCondition',
  async ({ patientResourceId, woundConditionResourceId }: WoundObservationsQuery) => {
    const latest = await ObservationAPI.findLatestByWoundCondition(
      patientResourceId,
      woundConditionResourceId,
      ObservationSet.WOUND,
    );
    return { patientId: patientResourceId, observations: getValues(latest) };
  },
);

interface VisitObservationsQuery {
  patientId: string;
  visitResourceId: string;
  category: ObservationCategoryCode;
  page?: number;
}

export const findObservationsByVisit = createObservationRead(
  'findObservationsByVisit',
  async ({ patientId, visitResourceId, category, page = 1 }: VisitObservationsQuery, getState) => {
    // Taken before the request, so that an observation added while it runs isn't mistaken for a
    // deleted one.
    const before = selectAllObservations(getState());
    const { content, hasMore } = (await ObservationAPI.findAllByVisit(patientId, visitResourceId, category, page)).page;
    const observations = completeObservations(requireList(content));
    const ids = new Set(observations.map(({ resourceId }) => resourceId));
    const isGone = (known: Observation) =>
      known.visitResourceId === visitResourceId && known.category === category && !ids.has(known.resourceId);
    // Known before the request and missing in its answer: somebody else has deleted them.
    return { patientId, observations, deleted: page > 1 || hasMore ? [] : before.filter(isGone) };
  },
);

interface ObservationHistoryQuery {
  patientId: string;
  observationCode: string | readonly string[];
  page?: number;
}

export const findObservationDetail = createObservationRead(
  'findObservationDetail',
  async ({ patientId, observationCode, page = 1 }: ObservationHistoryQuery, getState) => {
    const codes = [observationCode].flat();
    // A function, because the history is needed before and after the request, each time from the
    // state of that moment. It compares the first code of an observation only.
    const findHistory = () =>
      findStored(getState(), patientId).filter(({ code }) => codes.includes(code[0]?.code ?? ''));
    const before = findHistory();
    const { content, hasMore } = (await ObservationAPI.findObservationDetail(patientId, codes, page)).page;
    const observations = completeObservations(requireList(content));
    // `deletePrevious` marks page 1 as the start of the history; later pages continue it.
    return {
      patientId,
      observations: keepLocalChanges(observations, findHistory(), getState(), before),
      observationCode,
      deletePrevious: page === 1,
      hasMore,
    };
  },
);

type ObservationChange =
  typeof QueueObjectAction.UPDATE_OBSERVATIONS | typeof QueueObjectAction.CREATE_WOUND_OBSERVATIONS;

interface Recording extends PatientObservations {
  visitResourceId: string;
  /** See `carryOutChange`. */
  inBackground?: boolean;
}

/**
 * Saves a visit's observations, now or later. A visit has one observation for each code: saving the form again updates
 * the first ones, even when the form doesn't know their ids yet. After a merge, `visitResourceId` is the merged visit,
 * while `observations` still name the one in which they were entered.
 */
async function record(
  action: ObservationChange,
  { patientId, visitResourceId, observations, inBackground }: Recording,
  api: OperationApi,
): Promise<PatientObservations> {
  // Covers the patient's other visits too, since after a merge the entered observations still name
  // the visit they came from.
  const ofVisits = selectAllObservations(api.getState()).filter(
    observation => observation.patientResourceId === patientId && isNotBlank(observation.visitResourceId),
  );
  // An execution at 2026-03-02T08:30:00 gives 08:30:00, so a `startDate` of 2026-03-01T00:00:00
  // becomes 2026-03-01T08:30:00 below and keeps its own day. When the visit is unknown or has no
  // execution time, the default replaces midnight by midnight and changes nothing.
  const [, executedAt = '00:00:00'] =
    selectVisit(api.getState(), { visitResourceId })?.executionDateTime?.split('T') ?? [];
  // Observations without a value are left out, so this path can't delete one; that takes
  // `deleteObservation`.
  const answered = observations.filter(ObservationUtil.hasValue);
  // Must come before `visitResourceId` changes: after a merge, a new value would otherwise replace the one that was
  // measured in the other visit.
  const recorded = ObservationUtil.adoptSavedIdentity(answered, ofVisits).map(observation => ({
    ...observation,
    // She entered it on a later day, before a visit without a planned time was executed.
    startDate: observation.startDate?.replace('00:00:00', executedAt),
    visitResourceId,
    patientResourceId: patientId,
  }));
  if (recorded.length === 0) {
    return { patientId, observations: [] };
  }
  // `originally` holds the known observations that this change replaces, so the change also
  // carries the state from before it.
  await carryOutChange(
    {
      action,
      // Changes of this visit must reach the server in order.
      visitResourceId,
      request: ObservationAPI.createOffline(patientId, recorded),
      record: recorded,
      originally: ofVisits.filter(stored => recorded.some(other => ObservationUtil.isSameObservation(stored, other))),
    },
    api,
    inBackground,
  );
  // Returns what was recorded here and not a server copy, as the change may still be waiting.
  return { patientId, observations: recorded };
}

const createRecording = (name: string, action: ObservationChange) =>
  createOperation(`observation/${name}`, `[ObservationAsyncThunks] ${name} failed`, (recording: Recording, api) =>
    record(action, recording, api),
  );

export const createObservations = createRecording('createObservations', QueueObjectAction.UPDATE_OBSERVATIONS);

export const createWoundObservations = createRecording(
  'createWoundObservations',
  QueueObjectAction.CREATE_WOUND_OBSERVATIONS,
);

/**
 * The server doesn't recalculate a visit's BMI. Returns the BMI that results from `changed`, without a value when it
 * has to be deleted, or undefined when it stays as it is.
 */
async function findBmiAfter(
  { code, resourceId, visitResourceId, patientResourceId: patientId, startDate, author }: Observation,
  changed: Observation[],
  { dispatch, getState }: OperationApi,
): Promise<Observation | undefined> {
  // Other observations don't affect the BMI. A BMI that is itself deleted stops here too, so
  // `correctBmi` doesn't set off another correction.
  const isMeasure = code[0]?.code === WEIGHT_CODE || code[0]?.code === HEIGHT_CODE;
  if (!isMeasure || !visitResourceId || !selectCalculatedBmiTemplate(getState())) {
    return undefined;
  }
  const category = ObservationCategoryCode.VITAL_SIGNS;
  // Asks the server for its present values, so this has to run before the change is sent: `before`
  // must hold the old measures.
  const answer = await dispatch(findObservationsByVisit({ patientId, visitResourceId, category })).unwrap();
  // Keeps what the same author recorded at the same start, so a colleague's height in this visit
  // isn't combined with this weight.
  const before = ObservationUtil.pickBmiWithMeasures(
    (answer?.observations ?? []).filter(
      other =>
        DateUtil.compare(other.startDate, startDate) === 0 && ObservationUtil.isRecordedBy(other, author?.resourceId),
    ),
    startDate,
  );
  // The BMI doesn't rest on this observation, so the change leaves it as it is.
  if (!before.some(other => other.resourceId === resourceId)) {
    return undefined;
  }
  const others = before.filter(other => other.resourceId !== resourceId);
  // Shows whether the visit has a BMI but no height of its own. The search then takes the newest
  // height that was measured no later than this observation; if the search fails, the calculation
  // goes on without it.
  const codes = before.map(other => other.code[0]?.code);
  // Only weighed in that visit. The former weight tells the height too, but the server may have the new one already.
  const height =
    codes.includes(BMI_CODE) && !codes.includes(HEIGHT_CODE)
      ? await ObservationAPI.findInHistory(patientId, [HEIGHT_CODE], measured =>
          DateUtil.isDateAfterOrEqual(measured.startDate, startDate),
        ).catch(() => undefined)
      : undefined;
  // When a weight of 70 becomes 72, `changed` brings the 72, `others` the old BMI and any height
  // of the visit, and `height` the one from the history. The old 70 is already gone from `others`,
  // and an undefined `height` is dropped.
  const after = [...changed, ...others, height].flatMap(other => other ?? []);
  return ObservationUtil.findChangedBmi(after, before);
}

function correctBmi(bmi: Observation, { dispatch }: OperationApi): Promise<unknown> {
  const { patientResourceId: patientId, visitResourceId = '' } = bmi;
  // A BMI with a value is saved like an entered one. Without a value it must take the deletion,
  // because `record` would leave it out and the old BMI would stay.
  return ObservationUtil.hasValue(bmi)
    ? dispatch(createObservations({ patientId, visitResourceId, observations: [bmi] })).unwrap()
    : dispatch(deleteObservation({ patientId, observation: bmi })).unwrap();
}

interface ObservationUpdate extends ObservationsQuery {
  observation: Observation;
}

export const updateObservation = createOperation<PatientObservations, ObservationUpdate>(
  'observation/updateObservation',
  '[ObservationAsyncThunks] update observation failed',
  async ({ patientId, observation, set }, api) => {
    // An update isn't queued as a recording is. Offline it rejects at once, without an error
    // value, and sends nothing.
    if (!selectCanPerformOnline(api.getState())) {
      return api.rejectWithValue(undefined);
    }
    // Comes before the update, because it needs the old measures from the server. If it fails,
    // nothing has been changed yet.
    const bmi = await findBmiAfter(observation, [observation], api);
    const updated = await ObservationAPI.update(patientId, observation, set);
    if (bmi) {
      // The observation itself is saved, so this failure must not reject the thunk.
      await correctBmi(bmi, api).catch((error: unknown) =>
        showErrorResponseMessage(ErrorMessageKey.UPDATE_VITAL_PARAMETER, error),
      );
    }
    // Passes on the server's copy and not the edited one, so that a next update can name the
    // current version.
    return { patientId, observations: [updated] };
  },
);

interface ObservationDeletion {
  patientId: string;
  observation: Observation;
}

export const deleteObservation = createOperation<ObservationDeletion, ObservationDeletion>(
  'observation/deleteObservation',
  '[ObservationAsyncThunks] delete observation failed',
  async ({ patientId, observation }, api) => {
    const { getState, rejectWithValue } = api;
    if (!selectCanPerformOnline(getState())) {
      return rejectWithValue(undefined);
    }
    // The empty list stands for a measure that is gone, so the BMI is worked out as if the
    // deletion had been done.
    const bmi = await findBmiAfter(observation, [], api);
    if (bmi) {
      // The BMI goes first: if the second deletion fails, the nurse can repeat it, and no BMI is left without its
      // weight or height.
      await correctBmi(bmi, api);
    }
    const answer = await ObservationAPI.delete(patientId, observation);
    // A request that got through can still report a refusal in its answer. The thunk then rejects,
    // so the observation isn't taken for deleted.
    if (answer.success) {
      return { patientId, observation };
    }
    return rejectWithValue(answer.errors ? mapActionResponseToErrorResponse(answer) : undefined);
  },
);
