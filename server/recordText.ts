/*
 * Puts an observation's code text before a colon and joins whichever of its values are filled in
 * with commas, after `inLanguage` has handled the record for the requested language.
 */
import type { Observation } from '../App/foundation/records/Observation.ts';
import { inLanguage } from './inLanguage.ts';
import type { Language, Texts } from './Texts.ts';

const YES: Texts = { nl: 'ja', fr: 'oui', en: 'yes' };
const NO: Texts = { nl: 'nee', fr: 'non', en: 'no' };

/** An observation in one line, such as "Gewicht: 64 kg". */
export function observationText(observation: Observation, language: Language): string {
  const { codeText, value = {} } = inLanguage(observation, language);
  const { valueQuantity, valueCode, valueString, valueBoolean } = value;
  const answers = [
    valueQuantity && `${valueQuantity.value ?? ''} ${valueQuantity.unit ?? ''}`.trim(),
    valueCode?.display,
    valueBoolean === undefined ? undefined : (valueBoolean ? YES : NO)[language],
    valueString,
  ];
  // Absent and empty answers drop out here; a measured 0 stays, being text such as "0 kg" by now.
  return `${codeText}: ${answers.filter(Boolean).join(', ')}`;
}
