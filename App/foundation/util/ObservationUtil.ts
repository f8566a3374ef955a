import equal from 'fast-deep-equal/es6';

import {
  BMI_CODE,
  DIASTOLIC_BLOOD_PRESSURE_CODE,
  HEIGHT_CODE,
  SYSTOLIC_BLOOD_PRESSURE_CODE,
  WEIGHT_CODE,
} from '#/foundation/codes/observationCodes';
import { defaultObservationFromSetEntry } from '#/foundation/records/Observation';
import type { NewObservation, Observation } from '#/foundation/records/Observation';
import type { ObservationMapEntry } from '#/foundation/records/ObservationMapEntry';
import type { ObservationSetEntry } from '#/foundation/records/ObservationSetEntry';
import type { ObservationSetFormEntry } from '#/foundation/records/ObservationSetFormEntry';
import type { PatientObservations } from '#/foundation/records/PatientObservations';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import { ArrayUtil } from './ArrayUtil';
import { DateUtil } from './DateUtil';
import { ObservationFormatter } from './ObservationFormatter';
import { isNotBlank } from './TextUtil';

/** The part of the user's profile that new observations need. */
interface AuthorProfile {
  practitionerRole: PractitionerRole;
}

type Observations = readonly Observation[];
type TemplateEntries = readonly ObservationSetEntry[];

/** `Array.isArray` doesn't narrow the type of read-only arrays. */
const isList = <Item, Other>(value: readonly Item[] | Other): value is readonly Item[] => Array.isArray(value);

const codeOf = (observation: Observation): string | undefined => observation.code[0]?.code;

const hasCode = (observation: Observation, code: string): boolean =>
  observation.code.some(coding => coding.code === code);

/** Dates can be compared as texts, because they start with year, month, day and time. */
const latestFirst = (a = '', b = ''): number => Number(a < b) - Number(a > b);

const YEAR_TO_MINUTE = 'yyyy-MM-ddTHH:mm'.length;

/** Values of a visit have its planned time, and seconds only if the server adds them. */
const byStartDate = (a: Observation, b: Observation): number =>
  latestFirst(a.startDate?.slice(0, YEAR_TO_MINUTE), b.startDate?.slice(0, YEAR_TO_MINUTE));

/** When two nurses have measured in the same visit, the value that was recorded last is the newest. */
const newestFirst = (a: Observation, b: Observation): number =>
  byStartDate(a, b) || latestFirst(a.registrationDate, b.registrationDate) || b.version - a.version;

const sortNewestFirst = (observations: Observations): Observation[] => [...observations].sort(newestFirst);

/** Servers may leave out the author: such a value counts as the nurse's own. */
const isRecordedBy = ({ author }: Observation, nurse?: string): boolean =>
  !author?.resourceId || !nurse || author.resourceId === nurse;

const isSameCode = (a: Observation, b: Observation): boolean =>
  a.code.length > 0 && a.code.every(({ code }) => b.code.some(other => other.code === code));

const isSameFinding = (a: Observation, b: Observation): boolean =>
  a.patientResourceId === b.patientResourceId &&
  (a.visitResourceId || '') === (b.visitResourceId || '') &&
  (a.interventionResourceId || '') === (b.interventionResourceId || '') &&
  codeOf(a) === codeOf(b) &&
  // Two nurses may both measure in a visit, on the same day or, once it was moved, on another one.
  isRecordedBy(a, b.author?.resourceId) &&
  DateUtil.compare(a.startDate, b.startDate) === 0;

const hasSameLocalId = (a: Observation, b: Observation): boolean => !!a.localId && a.localId === b.localId;

/**
 * Whether two copies are of the same observation. Unsaved observations have no `resourceId`, but a visit has only one
 * new value for each code and day.
 */
const isSameObservation = (a: Observation, b: Observation): boolean => {
  if (a.resourceId && b.resourceId) {
    return a.resourceId === b.resourceId;
  }
  return hasSameLocalId(a, b) || (!a.resourceId && !b.resourceId && isSameFinding(a, b));
};

/** Replaces the earlier copy of the observation, or adds it. */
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

/** What a form needs to know for the observations that it creates. */
interface NewObservationOptions extends Omit<NewObservation, 'templateEntry' | 'author'> {
  userProfile: AuthorProfile;
}

const newObservation = (
  templateEntry: ObservationSetEntry,
  { userProfile, ...options }: NewObservationOptions,
): Observation => defaultObservationFromSetEntry({ ...options, templateEntry, author: userProfile.practitionerRole });

const calculateObservationSetFormEntries = ({
  templateEntries = [],
  mapEntries = [],
  ...options
}: NewObservationOptions & {
  templateEntries?: TemplateEntries;
  mapEntries?: readonly ObservationMapEntry[];
}): ObservationSetFormEntry[] =>
  templateEntries.map(templateEntry => ({
    observationSetTemplateEntry: templateEntry,
    observation:
      mapEntries.find(({ key }) => key?.code === templateEntry.code)?.value ?? newObservation(templateEntry, options),
  }));

const mapToObservationMapEntries = (
  observations: Observations,
  templateEntries?: TemplateEntries,
): ObservationMapEntry[] =>
  (templateEntries ?? []).flatMap(key => {
    const value = observations.find(observation => hasCode(observation, key.code));
    return value ? { key, value } : [];
  });

const calculateFormEntries = ({
  observations = [],
  ...options
}: NewObservationOptions & {
  templateEntries?: TemplateEntries;
  observations?: Observations;
}): ObservationSetFormEntry[] =>
  calculateObservationSetFormEntries({
    ...options,
    mapEntries: mapToObservationMapEntries(observations, options.templateEntries),
  });

interface DetailsFormOptions extends NewObservationOptions {
  templateEntry: ObservationSetEntry;
  templateEntries: TemplateEntries;
}

type OneOrMore = Observation | undefined | readonly (Observation | undefined)[];

/** Returns what the details form of a vital sign edits: the given value or list, completed with new observations. */
function copyOrDefaultObservation(given: Observation | undefined, options: DetailsFormOptions): Observation;
function copyOrDefaultObservation(
  given: readonly (Observation | undefined)[],
  options: DetailsFormOptions,
): Observation[];
function copyOrDefaultObservation(given: OneOrMore, options: DetailsFormOptions): Observation | Observation[];
function copyOrDefaultObservation(
  given: OneOrMore,
  { templateEntry, templateEntries, ...options }: DetailsFormOptions,
): Observation | Observation[] {
  if (!isList(given)) {
    return given ?? newObservation(templateEntry, options);
  }
  return given.length > 0
    ? given.map(observation => observation ?? newObservation(templateEntry, options))
    : templateEntries.map(entry => newObservation(entry, options));
}

const pickMostRecentByCode = (observations: Observations): Map<string | undefined, Observation> => {
  const picks = new Map<string | undefined, Observation>();
  for (const observation of observations) {
    const pick = picks.get(codeOf(observation));
    if (!pick?.startDate || newestFirst(observation, pick) < 0) {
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

/** Keeps unsaved observations, which the server doesn't know yet, until they are replaced or deleted themselves. */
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

/** Stores the server's latest observation of each code, and removes a newer one that the server has deleted. */
const updateMostRecentObservations = (
  patientObservations: readonly PatientObservations[],
  observations: Observations,
  patientId: string,
): PatientObservations[] => {
  const stored = patientObservations.find(list => list.patientId === patientId)?.observations ?? [];
  // The server doesn't know unsaved observations, so its answer must not remove them.
  const picks = pickMostRecentByCode(stored.filter(({ resourceId }) => resourceId));
  const outdated = observations.flatMap(observation => {
    const pick = picks.get(codeOf(observation));
    return pick && DateUtil.isDateAfter(observation.startDate, pick.startDate) ? pick : [];
  });
  return updateObservations(deleteObservations(patientObservations, outdated), observations, patientId);
};

/**
 * Copies the ids and the `version` of an earlier copy, saved or queued, to unsaved observations, so that sending them
 * updates that record instead of creating a second one.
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

/** Returns the vital signs of a visit, without the evaluations of wounds, which belong to an intervention. */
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
  // The visit's copy of the same record may contain an unsaved change.
  if (visitObservation.resourceId === stored.resourceId) {
    return visitObservation.version >= stored.version;
  }
  return DateUtil.isDateAfter(stored.startDate, visitObservation.startDate);
};

/**
 * An unsaved value of the open visit replaces a stored one of the same or an earlier day. A saved one only replaces a
 * stored one of an earlier day.
 */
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
    ? sortNewestFirst([
        ...ofCode,
        ...history.filter(other => !ofCode.some(observation => isSameObservation(other, observation))),
      ])
    : [...history];
};

/** Returns the `preferred` observations, with the newest of the `others` for each code that they lack. */
const mergeStoredAndCurrentVisitObservations = (
  preferred: Observations = [],
  others: Observations = [],
): Observation[] => [
  ...[...preferred].sort(byStartDate),
  ...[...pickMostRecentByCode(others).values()]
    .filter(observation => !preferred.some(other => isSameCode(observation, other)))
    .sort(byStartDate),
];

const orderBloodPressure = (observations: Observations): Observation[] =>
  [SYSTOLIC_BLOOD_PRESSURE_CODE, DIASTOLIC_BLOOD_PRESSURE_CODE].flatMap(
    code => observations.find(observation => codeOf(observation) === code) ?? [],
  );

/**
 * Compares the answers of two forms, with their free texts and the care acts that they belong to: the value of a wound
 * can move to another act. Questions without an answer are ignored.
 */
const areEqual = (first: Observations, second: Observations): boolean => {
  const answersOf = (observations: Observations) =>
    observations
      .map(observation => ({
        codeText: observation.codeText,
        value: ObservationFormatter.formatValue(observation),
        text: observation.value?.valueString ?? '',
        act: observation.interventionResourceId || '',
      }))
      .filter(({ value, text }) => value || text);
  const [answers, otherAnswers] = [answersOf(first), answersOf(second)];
  const includesAll = (all: typeof answers, some: typeof answers) =>
    some.every(answer => all.some(other => equal(other, answer)));
  return includesAll(answers, otherAnswers) && includesAll(otherAnswers, answers);
};

const hasValue = (observation?: Observation): boolean => isNotBlank(ObservationFormatter.formatValue(observation));

const hasValueQuantityAndStartDate = (observation?: Observation): boolean =>
  Number.isFinite(observation?.value?.valueQuantity?.value) && !!observation?.startDate;

const calculateBmi = (heightInCentimetres?: number, weightInKilograms?: number): number | undefined => {
  if (!heightInCentimetres || !weightInKilograms) {
    return undefined;
  }
  const tenths = (weightInKilograms * 100_000) / (heightInCentimetres * heightInCentimetres);
  // Floating-point errors would otherwise round a BMI down that ends on exactly half a tenth.
  return Number.isFinite(tenths) ? Math.round(Number(tenths.toPrecision(12))) / 10 : undefined;
};

const getQuantity = (observations: Observations, code: string): number | undefined =>
  observations.find(
    observation => codeOf(observation) === code && observation.value?.valueQuantity?.value !== undefined,
  )?.value?.valueQuantity?.value;

/** Returns, of each code, the observation that is the closest to this moment. */
const pickClosest = (observations: Observations, moment?: string): Observation[] => {
  const getDistance = ({ startDate }: Observation) =>
    Math.abs(DateUtil.newDate(startDate).getTime() - DateUtil.newDate(moment).getTime());
  const closestFirst = [...observations].sort((a, b) => getDistance(a) - getDistance(b));
  return ArrayUtil.filterUniqueByProperty(closestFirst, 'code.0.code');
};

/**
 * A visit into which another was merged may have two weights, and a BMI for one of them only. Returns the BMI that is
 * the closest to this moment, with the weight and the height that belong to it.
 */
const pickBmiWithMeasures = (observations: Observations, moment?: string): Observation[] => {
  const bmi = pickClosest(observations, moment).find(observation => codeOf(observation) === BMI_CODE);
  return pickClosest(observations, bmi?.startDate ?? moment);
};

/** Uses the first weight and the first height. */
const calculateBmiOfObservations = (observations: Observations): number | undefined =>
  calculateBmi(getQuantity(observations, HEIGHT_CODE), getQuantity(observations, WEIGHT_CODE));

/**
 * Returns the BMI of a visit whose observations change from `before` to `after`, or undefined if it must be deleted.
 */
const recalculateBmi = (after: Observations, before: Observations): number | undefined => {
  const calculated = calculateBmiOfObservations(after);
  const [bmi, formerWeight] = [getQuantity(before, BMI_CODE), getQuantity(before, WEIGHT_CODE)];
  if (calculated !== undefined || !bmi || !formerWeight) {
    // A BMI without a weight beside it was not calculated here.
    return calculated ?? bmi;
  }
  if (getQuantity(before, HEIGHT_CODE) !== undefined) {
    return undefined;
  }
  // The height was measured during another visit. Both values tell which one it was, to the centimetre.
  const height = Math.round(Math.sqrt(formerWeight / bmi) * 100);
  const weight = getQuantity(after, WEIGHT_CODE);
  return weight === formerWeight ? bmi : calculateBmi(height, weight);
};

/** Returns the visit's BMI if the change affects it, without a value if it must be deleted. */
const findChangedBmi = (after: Observations, before: Observations): Observation | undefined => {
  const bmi = before.find(observation => codeOf(observation) === BMI_CODE);
  const value = recalculateBmi(after, before);
  return bmi && value !== bmi.value?.valueQuantity?.value
    ? { ...bmi, value: { ...bmi.value, valueQuantity: { ...bmi.value?.valueQuantity, value } } }
    : undefined;
};

export const ObservationUtil = {
  sortNewestFirst,
  isRecordedBy,
  pickBmiWithMeasures,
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
  hasValue,
  hasValueQuantityAndStartDate,
  calculateBmi,
  calculateBmiOfObservations,
  recalculateBmi,
  findChangedBmi,
};
