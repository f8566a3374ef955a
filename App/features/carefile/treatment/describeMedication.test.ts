/*
 * Runs a table of changes to one medication through `describeMedication` and compares the whole
 * result. Each row lists what differs from the former medication and the description that should
 * come out, so it shows when the known description survives and when it is rebuilt from name and
 * dosage.
 */
import { expect, test } from 'vitest';
import type { MedicationRequest } from '#/foundation/records/MedicationRequest';
import { describeMedication } from './describeMedication';

/**
 * The description deliberately differs from "Cardolix 5 mg, 1 tablet", which is what rebuilding
 * would give; otherwise a kept description couldn't be told from a new one.
 */
const former: MedicationRequest = {
  patientResourceId: 'patient',
  medicationName: 'Cardolix 5 mg',
  dosage: '1 tablet',
  description: 'Cardolix 5 mg, elke ochtend één tablet',
  deleted: false,
};
/** As the field for medications fills it in. */
const chosen = (name: string) => ({ medicationName: name, description: name, dosage: undefined });

// In the last row "Cardolix 5 mg, " takes 15 characters, so with 255 digits the text has 270. It
// is cut to those 15, 239 digits and the ellipsis: 255 together.
test.each<[string, Partial<MedicationRequest>, string]>([
  ['another treatment with it', {}, 'Cardolix 5 mg, elke ochtend één tablet'],
  ['only a blank', { dosage: '1 tablet ' }, 'Cardolix 5 mg, elke ochtend één tablet'],
  ['a posology', { dosage: 'STOP op vraag van dr. Maes' }, 'Cardolix 5 mg, STOP op vraag van dr. Maes'],
  ['an emptied posology', { dosage: undefined }, 'Cardolix 5 mg'],
  ['another medication', chosen('Amilodor 5 mg'), 'Amilodor 5 mg'],
  ['the same one, chosen anew', { ...chosen('Cardolix 5 mg'), dosage: '1 tablet' }, 'Cardolix 5 mg, 1 tablet'],
  ['a long posology', { dosage: '1'.repeat(255) }, `Cardolix 5 mg, ${'1'.repeat(239)}…`],
])('the description of a medication says what the nurse has changed: %s', (_, changes, description) => {
  // The treatment code differs from the former one in every row, which proves that this alone
  // doesn't touch the description.
  const treatment = { codeText: 'BANDAGING', medicationRequest: { ...former, ...changes } };
  const described = describeMedication(treatment, { codeText: 'CLEANSING', medicationRequest: former });
  expect(described).toEqual({ ...treatment, medicationRequest: { ...treatment.medicationRequest, description } });
});
