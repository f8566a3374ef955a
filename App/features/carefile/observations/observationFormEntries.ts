import {
  BMI_CODE,
  DIASTOLIC_BLOOD_PRESSURE_CODE,
  SYSTOLIC_BLOOD_PRESSURE_CODE,
} from '#/foundation/codes/observationCodes';
import type { Observation } from '#/foundation/records/Observation';
import {
  updateObservationSetFormEntriesWithObservation,
  type ObservationSetFormEntry,
} from '#/foundation/records/ObservationSetFormEntry';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';

type Entries = readonly ObservationSetFormEntry[];

/** The nurse's changes by template code. */
export type ObservationEdits = Readonly<Record<string, Observation>>;

const findEntry = (entries: Entries, code: string) =>
  entries.find(({ observationSetTemplateEntry }) => observationSetTemplateEntry.code === code);

const hasValue = (entries: Entries, code: string): boolean =>
  ObservationUtil.hasValue(findEntry(entries, code)?.observation);

const getObservations = (entries: Entries): Observation[] => entries.map(({ observation }) => observation);

/** Calculated from the height and the weight in the form. */
export const getBodyMassIndex = (entries: Entries): number | undefined =>
  ObservationUtil.calculateBmiOfObservations(getObservations(entries));

/**
 * Applies the nurse's changes to the entries and recalculates the body mass index. A new value gets the day of the visit,
 * which may have been moved since she began to enter it.
 */
export function applyEdits(entries: Entries, edits: ObservationEdits): Entries {
  const edited = entries.map(entry => {
    const observation = edits[entry.observationSetTemplateEntry.code];
    if (!observation) {
      return entry;
    }
    const { startDate } = observation.resourceId ? observation : entry.observation;
    return { ...entry, observation: { ...observation, startDate } };
  });
  const entry = findEntry(edited, BMI_CODE);
  const valueQuantity = entry?.observation.value?.valueQuantity;
  const value = ObservationUtil.recalculateBmi(getObservations(edited), getObservations(entries));
  if (!entry?.observationSetTemplateEntry.calculated || value === valueQuantity?.value) {
    return edited;
  }
  const { observation, observationSetTemplateEntry } = entry;
  return updateObservationSetFormEntriesWithObservation(edited, observationSetTemplateEntry, {
    ...observation,
    value: { ...observation.value, valueQuantity: { ...valueQuantity, value } },
  });
}

export const isBloodPressureComplete = (entries: Entries): boolean =>
  hasValue(entries, SYSTOLIC_BLOOD_PRESSURE_CODE) === hasValue(entries, DIASTOLIC_BLOOD_PRESSURE_CODE);

/** Whether the nurse emptied a value that is already saved: saving the form wouldn't delete it. */
export const isSavedValueEmptied = (entries: Entries, saved: readonly Observation[]): boolean =>
  entries.some(
    ({ observation, observationSetTemplateEntry }) =>
      !observationSetTemplateEntry.calculated &&
      !ObservationUtil.hasValue(observation) &&
      saved.some(other => ObservationUtil.isSameObservation(other, observation) && ObservationUtil.hasValue(other)),
  );

/** Puts the form's observations into the visit's. Those that aren't in the form stay. */
export const putIntoVisit = (
  visitObservations: readonly Observation[],
  observations: readonly Observation[],
): Observation[] => observations.reduce<Observation[]>(ObservationUtil.putObservation, [...visitObservations]);
