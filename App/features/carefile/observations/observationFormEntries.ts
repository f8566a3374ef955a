import {
  BMI_CODE,
  DIASTOLIC_BLOOD_PRESSURE_CODE,
  HEIGHT_CODE,
  SYSTOLIC_BLOOD_PRESSURE_CODE,
  WEIGHT_CODE,
} from '#/foundation/codes/observationCodes';
import type { Observation } from '#/foundation/records/Observation';
import {
  updateObservationSetFormEntriesWithObservation,
  type ObservationSetFormEntry,
} from '#/foundation/records/ObservationSetFormEntry';
import { ObservationFormatter } from '#/foundation/util/ObservationFormatter';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { isBlank, isNotBlank } from '#/foundation/util/TextUtil';

type Entries = readonly ObservationSetFormEntry[];

/** What the nurse has changed, by the code of its template entry. */
export type ObservationEdits = Readonly<Record<string, Observation>>;

const findEntry = (entries: Entries, code: string) =>
  entries.find(({ observationSetTemplateEntry }) => observationSetTemplateEntry.code === code);

const formatValue = (entries: Entries, code: string): string =>
  ObservationFormatter.formatValue(findEntry(entries, code)?.observation);

const getObservations = (entries: Entries): Observation[] => entries.map(({ observation }) => observation);

/** Of the height and the weight in the form. */
export const getBodyMassIndex = (entries: Entries): number | undefined =>
  ObservationUtil.calculateBmiOfObservations(getObservations(entries));

/** Lays the nurse's changes over the entries, and computes what follows from them. `heights` are the patient's. */
export function applyEdits(entries: Entries, edits: ObservationEdits, heights: readonly Observation[] = []): Entries {
  const edited = entries.map(entry => {
    const observation = edits[entry.observationSetTemplateEntry.code];
    return observation ? { ...entry, observation } : entry;
  });
  const entry = findEntry(edited, BMI_CODE);
  const isMeasured = HEIGHT_CODE in edits || WEIGHT_CODE in edits;
  const earlierHeight = isMeasured ? ObservationUtil.findEarlierHeight(getObservations(entries), heights) : [];
  const bodyMassIndex = ObservationUtil.calculateBmiOfObservations([...getObservations(edited), ...earlierHeight]);
  // Without a height or weight in this visit, the value that is there stands, unless the nurse changed one of them.
  const isOutdated = bodyMassIndex !== undefined || isMeasured;
  if (!entry?.observationSetTemplateEntry.calculated || !isOutdated) {
    return edited;
  }
  const { observation, observationSetTemplateEntry } = entry;
  const valueQuantity = { ...observation.value?.valueQuantity, value: bodyMassIndex };
  return updateObservationSetFormEntriesWithObservation(edited, observationSetTemplateEntry, {
    ...observation,
    value: { ...observation.value, valueQuantity },
  });
}

export const isBloodPressureComplete = (entries: Entries): boolean =>
  isBlank(formatValue(entries, SYSTOLIC_BLOOD_PRESSURE_CODE)) ===
  isBlank(formatValue(entries, DIASTOLIC_BLOOD_PRESSURE_CODE));

/** Whether the nurse emptied what is saved already: saving the form wouldn't delete it. */
export const isSavedValueEmptied = (entries: Entries, saved: readonly Observation[]): boolean =>
  entries.some(
    ({ observation, observationSetTemplateEntry }) =>
      !observationSetTemplateEntry.calculated &&
      isBlank(ObservationFormatter.formatValue(observation)) &&
      saved.some(
        other =>
          ObservationUtil.isSameObservation(other, observation) && isNotBlank(ObservationFormatter.formatValue(other)),
      ),
  );

/** The visit's values after the form. Those that the form doesn't ask for stay. */
export const putIntoVisit = (
  visitObservations: readonly Observation[],
  observations: readonly Observation[],
): Observation[] => observations.reduce<Observation[]>(ObservationUtil.putObservation, [...visitObservations]);
