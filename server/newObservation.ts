import type { Observation, ObservationValue } from '../App/foundation/records/Observation.ts';
import type { PractitionerRole } from '../App/foundation/records/PractitionerRole.ts';
import { observationTemplate } from './seed/observationTemplates.ts';

const CODE_SYSTEM = 'mv-result-code';

interface Finding {
  patientResourceId: string;
  /** The code of an entry of the BASIC or the WOUND template. */
  code: string;
  /** A text is matched with the options of the template's entry, if it has any. */
  value: number | string | boolean;
  startDate: string;
  author: PractitionerRole;
  category?: Observation['category'];
  visitResourceId?: string;
  interventionResourceId?: string;
}

export const TEMPLATE_ENTRIES = new Map(
  ['BASIC', 'WOUND'].flatMap(set => observationTemplate(set, 'nl') ?? []).map(entry => [entry.code, entry]),
);

export function newObservation({
  code,
  value,
  author,
  startDate,
  ...finding
}: Finding): Omit<Observation, 'resourceId' | 'version'> {
  const entry = TEMPLATE_ENTRIES.get(code);
  if (!entry) {
    throw new Error(`No template asks for "${code}".`);
  }
  const option = entry.possibleValues?.find(({ description }) => description === value);
  let stored: ObservationValue = { valueString: String(value) };
  if (typeof value === 'number') {
    stored = { valueQuantity: { value, unit: entry.unit } };
  } else if (typeof value === 'boolean') {
    stored = { valueBoolean: value };
  } else if (option) {
    stored = { valueCode: { system: CODE_SYSTEM, code: option.code, display: option.description } };
  }
  return {
    category: 'vital-signs',
    ...finding,
    code: [{ system: CODE_SYSTEM, code, display: entry.shortDescription ?? entry.description, userSelected: true }],
    codeText: entry.description,
    description: 'Observation',
    startDate,
    registrationDate: startDate,
    value: stored,
    language: 'nl',
    author,
    owner: author,
    confidentiality: 'C6',
  };
}
