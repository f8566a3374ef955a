import { ObservationCategoryCode } from '#/foundation/codes/ObservationCategoryCode';
import {
  BMI_CODE,
  DIASTOLIC_BLOOD_PRESSURE_CODE,
  HEIGHT_CODE,
  SYSTOLIC_BLOOD_PRESSURE_CODE,
  WEIGHT_CODE,
} from '#/foundation/codes/observationCodes';
import { defaultObservationFromSetEntry } from '#/foundation/records/Observation';
import type { Observation } from '#/foundation/records/Observation';
import type { ObservationMapEntry } from '#/foundation/records/ObservationMapEntry';
import type { ObservationSetEntry } from '#/foundation/records/ObservationSetEntry';
import type { ObservationSetFormEntry } from '#/foundation/records/ObservationSetFormEntry';
import type { PatientObservations } from '#/foundation/records/PatientObservations';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import type { Visit } from '#/foundation/records/Visit';
import { DateUtil } from './DateUtil';
import { ObservationFormatter } from './ObservationFormatter';

/** What new observations need of the signed-in user's profile. */
interface AuthorProfile {
  practitionerRole: PractitionerRole;
}

type Observations = readonly Observation[];
type TemplateEntries = readonly ObservationSetEntry[];

/** `Array.isArray` doesn't narrow read-only lists. */
const isList = <Item, Other>(value: readonly Item[] | Other): value is readonly Item[] => Array.isArray(value);

const codeOf = (observation: Observation): string | undefined => observation.code[0]?.code;

const hasCode = (observation: Observation, code: string): boolean =>
  observation.code.some(coding => coding.code === code);

/** Dates compare as texts: all of them begin with year, month, day and time. */
const newestFirst = (a: Observation, b: Observation): number => {
  const [dateA, dateB] = [a.startDate ?? '', b.startDate ?? ''];
  if (dateA === dateB) {
    return 0;
  }
  return dateA < dateB ? 1 : -1;
};

const isSameCode = (a: Observation, b: Observation): boolean =>
  a.code.length > 0 && a.code.every(({ code }) => b.code.some(other => other.code === code));

const isSameFinding = (a: Observation, b: Observation): boolean =>
  a.patientResourceId === b.patientResourceId &&
  (a.visitResourceId || '') === (b.visitResourceId || '') &&
  (a.interventionResourceId || '') === (b.interventionResourceId || '') &&
  codeOf(a) === codeOf(b);

const hasSameLocalId = (a: Observation, b: Observation): boolean => !!a.localId && a.localId === b.localId;

/**
 * Whether two copies stand for one observation. All unsaved ones share a blank `resourceId`, so these are told apart by
 * what they are about: a visit holds one new value for each code.
 */
const isSameObservation = (a: Observation, b: Observation): boolean => {
  if (a.resourceId && b.resourceId) {
    return a.resourceId === b.resourceId;
  }
  return hasSameLocalId(a, b) || (!a.resourceId && !b.resourceId && isSameFinding(a, b));
};

/** Takes the place of its earlier copy, or joins the list. */
const putObservation = (stored: Observations, observation: Observation): Observation[] => {
  const position = stored.findIndex(other => isSameObservation(other, observation));
  if (position < 0) {
    return [...stored, observation];
  }
  return stored.flatMap((other, index) => {
    if (index === position) {
      return observation;
    }
    return isSameObservation(other, observation) ? [] : other;
  });
};

const calculateObservationSetFormEntries = (
  templateEntries: TemplateEntries | undefined,
  patientResourceId: string,
  interventionResourceId: string | undefined,
  visit: Visit | undefined,
  userProfile: AuthorProfile,
  language: string,
  category: ObservationCategoryCode,
  mapEntries: readonly ObservationMapEntry[] = [],
): ObservationSetFormEntry[] =>
  (templateEntries ?? []).map(templateEntry => ({
    observationSetTemplateEntry: templateEntry,
    observation:
      mapEntries.find(({ key }) => key?.code === templateEntry.code)?.value ??
      defaultObservationFromSetEntry(
        templateEntry,
        patientResourceId,
        userProfile.practitionerRole,
        language,
        interventionResourceId,
        visit,
        category,
      ),
  }));

const mapToObservationMapEntries = (
  observations: Observations,
  templateEntries?: TemplateEntries,
): ObservationMapEntry[] =>
  (templateEntries ?? []).flatMap(key => {
    const value = observations.find(observation => hasCode(observation, key.code));
    return value ? { key, value } : [];
  });

const calculateFormEntries = (
  templateEntries: TemplateEntries | undefined,
  patientResourceId: string,
  interventionResourceId: string | undefined,
  visit: Visit | undefined,
  userProfile: AuthorProfile,
  language: string,
  category: ObservationCategoryCode,
  observations: Observations = [],
): ObservationSetFormEntry[] =>
  calculateObservationSetFormEntries(
    templateEntries,
    patientResourceId,
    interventionResourceId,
    visit,
    userProfile,
    language,
    category,
    mapToObservationMapEntries(observations, templateEntries),
  );

type NewObservationDetails = [
  templateEntry: ObservationSetEntry,
  patientResourceId: string,
  templateEntries: TemplateEntries,
  userProfile: AuthorProfile,
  language: string,
  interventionResourceId?: string,
  visit?: Visit,
];

type OneOrMore = Observation | undefined | readonly (Observation | undefined)[];

/** What the details form of one parameter edits: the given value or list, completed with new observations. */
function copyOrDefaultObservation(given: Observation | undefined, ...details: NewObservationDetails): Observation;
function copyOrDefaultObservation(
  given: readonly (Observation | undefined)[],
  ...details: NewObservationDetails
): Observation[];
function copyOrDefaultObservation(given: OneOrMore, ...details: NewObservationDetails): Observation | Observation[];
function copyOrDefaultObservation(given: OneOrMore, ...details: NewObservationDetails): Observation | Observation[] {
  const [templateEntry, patientResourceId, templateEntries, userProfile, language, interventionResourceId, visit] =
    details;
  const newObservation = (entry: ObservationSetEntry) =>
    defaultObservationFromSetEntry(
      entry,
      patientResourceId,
      userProfile.practitionerRole,
      language,
      interventionResourceId,
      visit,
      ObservationCategoryCode.VITAL_SIGNS,
    );
  if (!isList(given)) {
    return given ?? newObservation(templateEntry);
  }
  return given.length > 0
    ? given.map(observation => observation ?? newObservation(templateEntry))
    : templateEntries.map(newObservation);
}

const isMoreRecent = (candidate: Observation, pick: Observation): boolean => {
  if (!pick.startDate) {
    return true;
  }
  const order = newestFirst(candidate, pick);
  return order < 0 || (order === 0 && candidate.version > pick.version);
};

const pickMostRecentByCode = (observations: Observations): Map<string | undefined, Observation> => {
  const picks = new Map<string | undefined, Observation>();
  for (const observation of observations) {
    const pick = picks.get(codeOf(observation));
    if (!pick || isMoreRecent(observation, pick)) {
      picks.set(codeOf(observation), observation);
    }
  }
  return picks;
};

const getMostRecentObservations = (
  observations: Observations,
  templateEntries: TemplateEntries,
): ObservationMapEntry[] => {
  const picks = pickMostRecentByCode(observations);
  return [...templateEntries]
    .sort((a, b) => a.order - b.order)
    .flatMap(key => {
      const value = picks.get(key.code);
      return value ? { key, value } : [];
    });
};

/** Unsaved observations stay until they are replaced or deleted themselves: the server doesn't have them yet. */
const updateObservations = (
  patientObservations: readonly PatientObservations[] | undefined,
  observations: Observations,
  patientId: string,
): PatientObservations[] => {
  const lists = patientObservations ?? [];
  if (!lists.some(list => list.patientId === patientId)) {
    return [...lists, { patientId, observations: [...observations] }];
  }
  return lists.map(list =>
    list.patientId === patientId
      ? { ...list, observations: observations.reduce(putObservation, list.observations) }
      : list,
  );
};

const deleteObservations = (
  patientObservations: readonly PatientObservations[] | undefined,
  observations: Observations,
): PatientObservations[] =>
  (patientObservations ?? [])
    .map(list => {
      const kept = list.observations.filter(stored => !observations.some(other => isSameObservation(stored, other)));
      return kept.length < list.observations.length ? { ...list, observations: kept } : list;
    })
    .filter(list => list.observations.length > 0);

/** Takes over the server's latest observation of each code. A newer one that the server no longer has goes. */
const updateMostRecentObservations = (
  patientObservations: readonly PatientObservations[],
  observations: Observations,
  patientId: string,
): PatientObservations[] => {
  const stored = patientObservations.find(list => list.patientId === patientId)?.observations ?? [];
  // The server can't know an unsaved observation, so its answer says nothing about one.
  const picks = pickMostRecentByCode(stored.filter(({ resourceId }) => resourceId));
  const outdated = observations.flatMap(observation => {
    const pick = picks.get(codeOf(observation));
    return pick && DateUtil.isDateAfter(observation.startDate, pick.startDate) ? pick : [];
  });
  return updateObservations(deleteObservations(patientObservations, outdated), observations, patientId);
};

/**
 * Gives unsaved observations the ids and the `version` of an earlier copy that was saved meanwhile, or still waits to
 * be: sending them then changes that record and doesn't create a second one.
 */
const adoptSavedIdentity = (observations: Observations, saved: Observations): Observation[] =>
  observations.map(observation => {
    const match = observation.resourceId
      ? undefined
      : saved.find(other => hasSameLocalId(other, observation) || isSameFinding(other, observation));
    return match
      ? {
          ...observation,
          localId: match.localId ?? observation.localId,
          resourceId: match.resourceId,
          version: match.version,
        }
      : observation;
  });

/** The vital parameters of a visit; evaluations of wounds belong to an intervention. */
const filterObservationsForVisit = (
  observations: Observations,
  visitResourceId?: string,
  patientResourceId?: string,
): Observation[] =>
  visitResourceId && patientResourceId
    ? observations.filter(
        observation =>
          observation.visitResourceId === visitResourceId &&
          observation.patientResourceId === patientResourceId &&
          !observation.interventionResourceId,
      )
    : [];

const replacesStored = (visitObservation: Observation, stored: Observation): boolean => {
  if (!visitObservation.resourceId) {
    return !DateUtil.isDateAfter(visitObservation.startDate, stored.startDate);
  }
  // The visit's copy of the very same record may hold a change that isn't saved yet.
  if (visitObservation.resourceId === stored.resourceId) {
    return visitObservation.version >= stored.version;
  }
  return DateUtil.isDateAfter(stored.startDate, visitObservation.startDate);
};

/** What the nurse entered in the open visit wins until it is saved, except over a later day; after that the newer day does. */
const mergeWithVisitObservations = (
  mapEntries: readonly ObservationMapEntry[],
  templateEntries: TemplateEntries,
  visitObservations: Observations = [],
): ObservationMapEntry[] => {
  const merged = mapEntries.map(entry => {
    const code = entry.key?.code;
    const visitObservation = code ? visitObservations.find(observation => hasCode(observation, code)) : undefined;
    return visitObservation && replacesStored(visitObservation, entry.value)
      ? { ...entry, value: visitObservation }
      : entry;
  });
  const added = visitObservations
    .filter(observation => !mapEntries.some(({ key }) => key && hasCode(observation, key.code)))
    .map(value => ({ key: templateEntries.find(({ code }) => hasCode(value, code)), value }));
  return [...merged, ...added];
};

const mergeHistoryWithVisitObservations = (
  templateEntry: ObservationSetEntry,
  history: Observations,
  visitObservations: Observations = [],
): Observation[] => {
  const ofCode = visitObservations.filter(observation => hasCode(observation, templateEntry.code));
  return ofCode.length > 0
    ? [...ofCode, ...history.filter(other => !ofCode.some(observation => isSameObservation(other, observation)))].sort(
        newestFirst,
      )
    : [...history];
};

/** What isn't saved yet, and of the stored ones the newest of each code that it lacks. */
const mergeStoredAndCurrentVisitObservations = (
  preferred: Observations = [],
  others: Observations = [],
): Observation[] =>
  [...others]
    .sort(newestFirst)
    .reduce<Observation[]>(
      (kept, observation) => (kept.some(other => isSameCode(observation, other)) ? kept : [...kept, observation]),
      [...preferred].sort(newestFirst),
    );

const orderBloodPressure = (observations: Observations): Observation[] =>
  [SYSTOLIC_BLOOD_PRESSURE_CODE, DIASTOLIC_BLOOD_PRESSURE_CODE].flatMap(
    code => observations.find(observation => codeOf(observation) === code) ?? [],
  );

/** Whether two forms hold the same answers. Free texts beside a value count; questions without an answer don't. */
const areEqual = (first: Observations, second: Observations): boolean => {
  const answersOf = (observations: Observations) =>
    observations
      .map(observation => ({
        codeText: observation.codeText,
        value: ObservationFormatter.formatValue(observation),
        text: observation.value?.valueString ?? '',
      }))
      .filter(({ value, text }) => value || text);
  const [answers, otherAnswers] = [answersOf(first), answersOf(second)];
  const includesAll = (all: typeof answers, some: typeof answers) =>
    some.every(({ codeText, value, text }) =>
      all.some(other => other.codeText === codeText && other.value === value && other.text === text),
    );
  return includesAll(answers, otherAnswers) && includesAll(otherAnswers, answers);
};

const hasValueQuantityAndStartDate = (observation?: Observation): boolean =>
  Number.isFinite(observation?.value?.valueQuantity?.value) && !!observation?.startDate;

const calculateBmi = (heightInCentimetres?: number, weightInKilograms?: number): number | undefined => {
  if (!heightInCentimetres || !weightInKilograms) {
    return undefined;
  }
  const tenths = (weightInKilograms * 100_000) / (heightInCentimetres * heightInCentimetres);
  // A weight such as 73.6 kg leaves an exact half a trifle too low to round up.
  return Number.isFinite(tenths) ? Math.round(Number(tenths.toPrecision(12))) / 10 : undefined;
};

const getQuantity = (observations: Observations, code: string): number | undefined =>
  observations.find(
    observation => codeOf(observation) === code && observation.value?.valueQuantity?.value !== undefined,
  )?.value?.valueQuantity?.value;

/** Of the first weight and height among them. */
const calculateBmiOfObservations = (observations: Observations): number | undefined =>
  calculateBmi(getQuantity(observations, HEIGHT_CODE), getQuantity(observations, WEIGHT_CODE));

/** The BMI of a visit in which the patient was only weighed counts with the last known height. Else none is given. */
const findEarlierHeight = (ofVisit: Observations, ofPatient: Observations): Observation[] =>
  getQuantity(ofVisit, BMI_CODE) !== undefined && getQuantity(ofVisit, HEIGHT_CODE) === undefined
    ? ofPatient
        .filter(observation => codeOf(observation) === HEIGHT_CODE)
        .sort(newestFirst)
        .slice(0, 1)
    : [];

/** The visit's BMI as its new weight or height makes it, without a value if they make none. Nothing if it stays. */
const findChangedBmi = (
  observations: Observations,
  before: Observations,
  ofPatient: Observations,
): Observation | undefined => {
  const bmi = before.find(observation => codeOf(observation) === BMI_CODE);
  if (!bmi || [WEIGHT_CODE, HEIGHT_CODE].every(code => getQuantity(observations, code) === getQuantity(before, code))) {
    return undefined;
  }
  const value = calculateBmiOfObservations([...observations, ...findEarlierHeight(before, ofPatient)]);
  return { ...bmi, value: { ...bmi.value, valueQuantity: { ...bmi.value?.valueQuantity, value } } };
};

export const ObservationUtil = {
  calculateObservationSetFormEntries,
  calculateFormEntries,
  copyOrDefaultObservation,
  mapToObservationMapEntries,
  getMostRecentObservations,
  putObservation,
  updateObservations,
  updateMostRecentObservations,
  deleteObservations,
  adoptSavedIdentity,
  filterObservationsForVisit,
  mergeWithVisitObservations,
  mergeHistoryWithVisitObservations,
  mergeStoredAndCurrentVisitObservations,
  orderBloodPressure,
  areEqual,
  isSameCode,
  isSameObservation,
  hasValueQuantityAndStartDate,
  calculateBmi,
  calculateBmiOfObservations,
  findEarlierHeight,
  findChangedBmi,
};
