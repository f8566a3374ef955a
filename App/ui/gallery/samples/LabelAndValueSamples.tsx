/*
 * Shows a label with its value, and one without.
 */
import { LabelAndValue } from '#/ui/components/LabelAndValue';

export const LabelAndValueSamples = () => (
  <>
    <LabelAndValue label="Huisarts" value="Dr. An Peeters" />
    <LabelAndValue label="Voorschrijver" />
  </>
);
