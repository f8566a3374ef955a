/*
 * Builds the choices for the visit's location and gives each a key and a text. The automatic
 * location comes first, followed by the patient's other addresses.
 */
import { ExecutedLocationType } from '#/foundation/codes/ExecutedLocationType';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import { i18n } from '#/localisation/i18n';

/** Temporary stays. They are only offered on their own days, as the automatic location. */
const STAYS: readonly (ExecutedLocationType | undefined)[] = [
  ExecutedLocationType.RESIDENCE_DAY_CARE,
  ExecutedLocationType.RESIDENCE_DISABLED_PEOPLE,
  ExecutedLocationType.RESIDENCE_OTHER_ADDRESS,
  ExecutedLocationType.RESIDENCE_RECOVERY_HOME,
];

/**
 * The prefix keeps the automatic location apart from the same address in the list: id 7 gives
 * `automaticLocation_7` for the one and `7` for the other. Without an id, a listed address is
 * identified by its description.
 */
export const getOptionKey = ({ automaticLocation, resourceId, description }: ExecutedLocation): string =>
  automaticLocation ? `automaticLocation_${resourceId ?? ''}` : (resourceId ?? description);

export const describeOption = ({ type, automaticLocation, description }: ExecutedLocation): string => {
  // A domicile is stored under its Dutch name.
  const name = type === ExecutedLocationType.DOMICILE ? i18n.t('patientDetailScreen.domicile') : description;
  return automaticLocation ? `${i18n.t('visitForm.automaticLocation')} (${name})` : name;
};

/**
 * Addresses without a type are left out too. The automatic location isn't filtered, so it can be a
 * stay.
 */
export const listOptions = (
  automaticLocation: ExecutedLocation | undefined,
  executedLocations: readonly ExecutedLocation[],
): ExecutedLocation[] => [
  ...(automaticLocation ? [automaticLocation] : []),
  ...executedLocations.filter(({ type }) => type && !STAYS.includes(type)),
];
