/*
 * Shows one activity as a label with a value: the formatted code text, and beside it the
 * description of the medication, or no value without a medication request.
 */
import type { Activity } from '#/foundation/records/Activity';
import { formatTreatment } from '#/foundation/util/formatTreatment';
import { LabelAndValue } from '#/ui/components/LabelAndValue';

interface Props {
  activity: Activity;
  testId?: string;
}

/** One treatment of a care plan, with its medication. */
export const WoundCareTreatmentItem = ({ activity: { codeText, medicationRequest }, testId }: Props) => (
  <LabelAndValue testID={testId} label={formatTreatment(codeText)} value={medicationRequest?.description} />
);
