/*
 * Pairs each observation of a form with the template entry of its field, and changes lists of such
 * pairs without mutating them. A typed free text is merged into the observation's value, and the
 * result then replaces the old pair by its template code. Blank free texts are stripped in a
 * separate step.
 */
import { isBlank } from '#/foundation/util/TextUtil';
import type { Observation } from './Observation';
import type { ObservationSetEntry } from './ObservationSetEntry';

/** One field of an observation form. */
export interface ObservationSetFormEntry {
  observationSetTemplateEntry: ObservationSetEntry;
  observation: Observation;
}

/** The server must not receive empty texts. */
export const removeEmptySpecificationValueStrings = (
  formEntries: readonly ObservationSetFormEntry[],
): ObservationSetFormEntry[] =>
  formEntries.map(entry => {
    const { observationSetTemplateEntry, observation } = entry;
    // Without a `specificationType`, `valueString` can be the answer itself, so it is left alone.
    if (
      !observationSetTemplateEntry.specificationType ||
      !observation.value ||
      !isBlank(observation.value.valueString)
    ) {
      return entry;
    }
    // Takes the key out instead of blanking it; a quantity or code beside it stays.
    const { valueString: _blank, ...value } = observation.value;
    return { observationSetTemplateEntry, observation: { ...observation, value } };
  });

/**
 * A code that isn't in the list changes nothing.
 */
export const updateObservationSetFormEntriesWithObservation = (
  formEntries: readonly ObservationSetFormEntry[],
  templateEntry: ObservationSetEntry,
  observation: Observation,
): ObservationSetFormEntry[] =>
  formEntries.map(entry =>
    entry.observationSetTemplateEntry.code === templateEntry.code
      ? { observationSetTemplateEntry: templateEntry, observation }
      : entry,
  );

/**
 * Builds on the observation that is passed in, not on the one in the list, so pass the latest one
 * or other changes are lost.
 */
export const updateSpecificationOnObservation = (
  formEntries: readonly ObservationSetFormEntry[],
  templateEntry: ObservationSetEntry,
  observation: Observation,
  text: string,
): ObservationSetFormEntry[] =>
  updateObservationSetFormEntriesWithObservation(formEntries, templateEntry, {
    ...observation,
    value: { ...observation.value, valueString: text },
  });
