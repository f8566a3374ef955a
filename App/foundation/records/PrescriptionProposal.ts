/*
 * Holds the form in which a nurse proposes a prescription, from its starting values through
 * validation to the request body. Two choices steer it: whether the treatment repeats, and whether
 * it ends after a number of times or on a date. The validation and the mapping both use them to
 * decide which fields count. Validate the form before mapping it, because the mapping replaces the
 * choices by translated texts that the validation wouldn't recognise.
 */
import { mixed, number, object, string } from 'yup';
import type { Schema } from 'yup';

import { i18n } from '#/localisation/i18n';
import { EndOfPrescriptionType } from '#/foundation/codes/EndOfPrescriptionType';
import type { PeriodUnit } from '#/foundation/codes/PeriodUnit';
import { ProposalFrequency } from '#/foundation/codes/ProposalFrequency';
import {
  defaultDateTypeSchema,
  requiredBooleanSchema,
  requiredResourceIdSchema,
} from '#/foundation/schema/schemaBuilders';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import type { Activity } from './Activity';
import type { InterventionConcept } from './InterventionConcept';
import type { MedicationRequest } from './MedicationRequest';

/** The values of the form in which a nurse proposes a prescription. */
export interface PrescriptionProposal {
  patientResourceId: string;
  prescriptionProposalDocumentResourceId?: string;
  active: boolean;
  linkedToExecutedVisit: boolean;
  /**
   * The mapping derives this flag and the next one from the choices, so their values in the form
   * don't reach the request.
   */
  quantitySelected: boolean;
  frequencyAvailable: boolean;
  code?: InterventionConcept;
  medicationRequests?: MedicationRequest[];
  activities?: Activity[];
  startDate?: string;
  endDate?: string;
  frequencyType?: ProposalFrequency;
  endOfPrescriptionType?: EndOfPrescriptionType;
  period?: number;
  periodUnit?: PeriodUnit;
  count?: number;
  quantity?: number;
}

/** The request body. It contains the two choices as translated texts. */
export interface PrescriptionProposalRequest extends Omit<
  PrescriptionProposal,
  'frequencyType' | 'endOfPrescriptionType'
> {
  frequencyType?: string;
  endOfPrescriptionType?: string;
}

/**
 * Both choices are left open, so the validation refuses the proposal until the nurse has made
 * them.
 */
export const defaultProposedInterventionRequest = (
  patientResourceId: string,
  code?: InterventionConcept,
): PrescriptionProposal => ({
  patientResourceId,
  active: true,
  linkedToExecutedVisit: false,
  quantitySelected: false,
  frequencyAvailable: false,
  code,
  startDate: DateFormatter.formatToInternationalDate(),
});

/**
 * Accepts whole numbers from 1, also typed as text: "2" becomes 2, while 0, 1.5 and "abc" get the
 * general number message. yup would turn an emptied field into NaN and call it invalid; the
 * transform makes it undefined, so that the field's own required message appears.
 */
const requiredWholeNumber = (requiredMessage: string) => {
  const invalid = i18n.t('form.validation.number');
  return number()
    .transform((value: unknown, typed: unknown) => (typed === '' ? undefined : value))
    .typeError(invalid)
    .integer(invalid)
    .min(1, invalid)
    .required(requiredMessage);
};

/** Only validates a field while it is visible, because the nurse can't correct a hidden one. */
const checkedWhile = (
  choice: keyof PrescriptionProposal,
  selected: string,
  schema: (proposal: PrescriptionProposal) => Schema,
) => mixed().when(choice, ([value], _schema, { parent }) => (value === selected ? schema(parent) : mixed()));

/**
 * Gets the whole form because the limit is its start date, which is read at each validation. With
 * a start on 2026-03-10, the same day is refused and 2026-03-11 is accepted.
 */
const endDateSchema = ({ startDate }: PrescriptionProposal) =>
  defaultDateTypeSchema()
    .isAfter('afterStartDate', i18n.t('prescriptionProposalForm.endDate.afterStartDate'), startDate)
    .required(i18n.t('prescriptionProposalForm.endDate.required'));

/**
 * A field whose choice isn't selected gets a bare `mixed()`, which accepts whatever was left in
 * it. Without repetition, a `period` of 0 or a `count` of "abc" therefore doesn't block the form.
 * Once the choice is selected, the same field is required.
 */
export const proposedInterventionRequestValidation = () => {
  // The choices are compared with these codes, so the form must hold the codes and not their
  // translations.
  const { REPEAT } = ProposalFrequency;
  const { TIMES, DATE } = EndOfPrescriptionType;
  return object({
    patientResourceId: requiredResourceIdSchema(),
    prescriptionProposalDocumentResourceId: string(),
    active: requiredBooleanSchema(),
    linkedToExecutedVisit: requiredBooleanSchema(),
    quantitySelected: requiredBooleanSchema(),
    frequencyAvailable: requiredBooleanSchema(),
    code: mixed().required(i18n.t('form.validation.required')),
    medicationRequests: mixed(),
    activities: mixed(),
    startDate: defaultDateTypeSchema().required(i18n.t('prescriptionProposalForm.startDate.required')),
    frequencyType: string().required(i18n.t('prescriptionProposalForm.frequencyType.required')),
    period: checkedWhile('frequencyType', REPEAT, () =>
      requiredWholeNumber(i18n.t('prescriptionProposalForm.repeatEveryAmount.required')),
    ),
    periodUnit: checkedWhile('frequencyType', REPEAT, () =>
      string().required(i18n.t('prescriptionProposalForm.repeatEveryInterval.required')),
    ),
    count: checkedWhile('frequencyType', REPEAT, () =>
      requiredWholeNumber(i18n.t('prescriptionProposalForm.repeatAmountPerInterval.required')),
    ),
    endOfPrescriptionType: string().required(i18n.t('prescriptionProposalForm.endOfPrescriptionType.required')),
    quantity: checkedWhile('endOfPrescriptionType', TIMES, () =>
      requiredWholeNumber(i18n.t('prescriptionProposalForm.endAfterTimes.required')),
    ),
    endDate: checkedWhile('endOfPrescriptionType', DATE, endDateSchema),
  });
};

/** Removes the values of fields that are hidden by the nurse's choices. */
export const mapPrescriptionProposalFormToRequest = (proposal: PrescriptionProposal): PrescriptionProposalRequest => {
  const { frequencyType, endOfPrescriptionType, period, periodUnit, count, quantity, endDate } = proposal;
  // Only an exact match counts, so a choice that is still open also gives false.
  const frequencyAvailable = frequencyType === ProposalFrequency.REPEAT;
  const quantitySelected = endOfPrescriptionType === EndOfPrescriptionType.TIMES;
  // The spread must come first, since the lines below override its values. When a proposal ends
  // after 10 times but still holds the end date 2026-04-01, the request has quantity 10 and no end
  // date. The date is dropped only in that case, so it also stays while no ending is chosen. The
  // codes form the last part of the translation keys, so a renamed code needs a renamed key; an
  // open choice skips the lookup.
  return {
    ...proposal,
    frequencyAvailable,
    quantitySelected,
    period: frequencyAvailable ? period : undefined,
    periodUnit: frequencyAvailable ? periodUnit : undefined,
    count: frequencyAvailable ? count : undefined,
    quantity: quantitySelected ? quantity : undefined,
    endDate: quantitySelected ? undefined : endDate,
    frequencyType: frequencyType && i18n.t(`prescriptionProposalForm.frequencyType.${frequencyType}`),
    endOfPrescriptionType:
      endOfPrescriptionType && i18n.t(`prescriptionProposalForm.endOfPrescriptionType.${endOfPrescriptionType}`),
  };
};
