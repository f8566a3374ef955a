import type { Attachment } from '#/foundation/records/Document';
import type { Observation } from '#/foundation/records/Observation';
import {
  removeEmptySpecificationValueStrings,
  type ObservationSetFormEntry,
} from '#/foundation/records/ObservationSetFormEntry';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';

type Entries = readonly ObservationSetFormEntry[];
type Photos = readonly Attachment[];

const toObservations = (entries: Entries): Observation[] => entries.map(({ observation }) => observation);

/** Compares the values, their remarks and the photos with those when the form was opened. */
export const hasChanged = (opened: [Entries, Photos], present: [Entries, Photos]): boolean => {
  const listFiles = ([, photos]: [Entries, Photos]) => photos.map(({ fileId }) => fileId).join();
  return (
    listFiles(opened) !== listFiles(present) ||
    !ObservationUtil.areEqual(toObservations(opened[0]), toObservations(present[0]))
  );
};

/** Finds a remark beside a value that wasn't chosen. `getAnswers` would leave out both. */
export const findMissingChoice = (entries: Entries): ObservationSetFormEntry | undefined =>
  entries.find(
    ({ observation }) => isNotBlank(observation.value?.valueString) && !ObservationUtil.hasValue(observation),
  );

/** Returns the observations that have a value. */
export const getAnswers = (entries: Entries): Observation[] =>
  toObservations(removeEmptySpecificationValueStrings(entries)).filter(ObservationUtil.hasValue);
