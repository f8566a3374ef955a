/*
 * Turns the dates and prescriber of an intervention request into display text, with a placeholder
 * or a translated phrase where data is missing. An end date takes precedence over a quantity, and
 * a quantity of 0 shows the placeholder.
 */
import { i18n } from '#/localisation/i18n';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { DateFormatter } from './DateFormatter';
import { PractitionerFormatter } from './PractitionerFormatter';

const { EMPTY_VALUE } = LayoutConstants;

export const PrescriptionFormatter = {
  // `||` rather than `??`, so that an empty text is also replaced by the placeholder.
  formatStartDate: ({ startDate }: InterventionRequest): string =>
    DateFormatter.formatToStandardDate(startDate) || EMPTY_VALUE,

  /** A prescription ends on a date, after a number of times, or never. */
  formatEndDate: ({ endDate, quantity }: InterventionRequest): string =>
    DateFormatter.formatToStandardDate(endDate) ||
    (quantity ? i18n.t('prescriptionsScreen.afterXTimes', { amount: quantity }) : EMPTY_VALUE),

  // The phrase for a missing prescriber depends on the prescription alone: one whose prescriber
  // has no names gives an empty text.
  formatPrescriber: ({ prescription }: InterventionRequest): string =>
    prescription
      ? PractitionerFormatter.formatName(prescription.prescriber)
      : i18n.t('prescriptionsScreen.noPrescriberFound'),
};
