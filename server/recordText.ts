import type { Observation } from '../App/foundation/records/Observation.ts';
import { observationTemplate } from './seed/observationTemplates.ts';
import type { Language, Texts } from './Texts.ts';

const YES: Texts = { nl: 'ja', fr: 'oui', en: 'yes' };
const NO: Texts = { nl: 'nee', fr: 'non', en: 'no' };

/** An observation in one line, such as "Gewicht: 64 kg". */
export function observationText({ code, codeText, value = {} }: Observation, language: Language): string {
  const { valueQuantity, valueCode, valueString, valueBoolean } = value;
  const entry = ['BASIC', 'WOUND']
    .flatMap(set => observationTemplate(set, language) ?? [])
    .find(each => each.code === code[0]?.code);
  const answers = [
    valueQuantity && `${valueQuantity.value ?? ''} ${valueQuantity.unit ?? ''}`.trim(),
    valueCode?.display,
    valueBoolean === undefined ? undefined : (valueBoolean ? YES : NO)[language],
    valueString,
  ];
  return `${entry?.description ?? codeText}: ${answers.filter(Boolean).join(', ')}`;
}
