/*
 * Turns observations and their template entries into the texts that a user reads: title, value,
 * unit, date and owner. The value is the centre: `format` adds the unit to it, and
 * `formatWithDate` puts the date before that. Missing observations give an empty text instead of
 * an error.
 */
import { i18n } from '#/localisation/i18n';
import { isBloodPressureCode } from '#/foundation/codes/observationCodes';
import type { Observation } from '#/foundation/records/Observation';
import type { ObservationSetEntry } from '#/foundation/records/ObservationSetEntry';
import { DateFormatter } from './DateFormatter';
import { DateUtil } from './DateUtil';
import { PractitionerFormatter } from './PractitionerFormatter';

/**
 * Wrapping and flattening lets one code path serve a single observation, a list and undefined; an
 * empty list gives undefined.
 */
const firstOf = (observations?: Observation | readonly Observation[]): Observation | undefined =>
  [observations].flat()[0];

const formatDayName = (date: string): string => {
  if (DateUtil.isToday(date)) {
    return ` (${i18n.t('today')})`;
  }
  return DateUtil.isYesterday(date) ? ` (${i18n.t('yesterday')})` : '';
};

const formatTitle = ({ code, shortDescription, description }: ObservationSetEntry): string =>
  isBloodPressureCode(code) ? i18n.t('vitalParameters.bloodPressure') : shortDescription || description;

/**
 * Blood pressure is tested before the templates, so a systolic or diastolic value gets the shared
 * name even if a template has its code.
 */
const formatCodeText = (
  observation: Observation | undefined,
  templateEntries: readonly ObservationSetEntry[],
): string => {
  if (!observation) {
    return '';
  }
  const codes = observation.code.map(({ code }) => code);
  if (codes.some(isBloodPressureCode)) {
    return i18n.t('vitalParameters.bloodPressure');
  }
  return templateEntries.find(({ code }) => codes.includes(code))?.shortDescription || observation.codeText;
};

const formatValue = (observation?: Observation): string => {
  const { valueQuantity, valueCode, valueString, valueBoolean } = observation?.value ?? {};
  // A finite check instead of a truthiness check keeps a measured 0, while a quantity with just a
  // unit falls through to the other kinds of value.
  if (Number.isFinite(valueQuantity?.value)) {
    return String(valueQuantity?.value);
  }
  // A chosen code wins over free text: "Mild" with the text "left" reads as "Mild".
  if (valueCode) {
    return valueCode.display ?? '';
  }
  if (valueString) {
    return valueString;
  }
  // The type check separates false, which reads as "no", from a missing answer, which stays empty.
  return typeof valueBoolean === 'boolean' ? i18n.t(valueBoolean ? 'yes' : 'no') : '';
};

const formatUnit = (observation?: Observation): string => observation?.value?.valueQuantity?.unit ?? '';

const format = (observation?: Observation): string => {
  const unit = formatUnit(observation);
  return unit ? `${formatValue(observation)} ${unit}` : formatValue(observation);
};

const formatDate = (observations?: Observation | readonly Observation[]): string => {
  const startDate = firstOf(observations)?.startDate;
  // `DateUtil.newDate` returns the current time for a missing date.
  return startDate
    ? `${DateFormatter.formatToReadableDateTime(DateUtil.newDate(startDate))}${formatDayName(startDate)}`
    : '';
};

const formatOwner = (observations?: Observation | readonly Observation[]): string =>
  PractitionerFormatter.formatName(firstOf(observations)?.owner);

const formatWithDate = (observation?: Observation): string => {
  if (!observation?.startDate) {
    return format(observation);
  }
  return `${DateFormatter.formatToStandardDate(observation.startDate)}: ${format(observation)}`;
};

export const ObservationFormatter = {
  formatTitle,
  formatCodeText,
  formatValue,
  formatUnit,
  format,
  formatDate,
  formatOwner,
  formatWithDate,
};
