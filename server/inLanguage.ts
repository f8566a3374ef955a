import { OBSERVATION_CODES } from './seed/observationTemplates.ts';
import { CODE_SYSTEMS, DIAGNOSES, VALUE_SETS } from './seed/referenceData.ts';
import type { Language, Texts } from './Texts.ts';

/** What was chosen from a list, or a record that contains such a choice. */
interface Coded {
  system?: string;
  code?: string | readonly Coded[];
  identification?: Coded;
  display?: string;
  codeText?: string;
  description?: string;
}

const keyOf = ({ system, code }: Coded) => `${system} ${String(code)}`;

const KNOWN: ReadonlyMap<string, readonly Texts[]> = new Map([
  ...OBSERVATION_CODES.map(({ code, texts }) => [`mv-result-code ${code}`, texts] as const),
  ...Object.entries({ ...CODE_SYSTEMS, ...VALUE_SETS, icpc: DIAGNOSES }).flatMap(([system, concepts]) =>
    concepts.map(({ code, texts }) => [`${system} ${code}`, [texts]] as const),
  ),
]);

/**
 * For `JSON.stringify`: tells what colleagues chose from a list in the reader's language. What they typed has no code,
 * and stays.
 */
export const translator = (language: Language) => (_: string, value: Coded | null | undefined) => {
  if (!value?.code && !value?.identification) {
    return value;
  }
  const texts = [value, value.code, value.identification?.code]
    .flat()
    .flatMap(coding => (typeof coding === 'object' ? (KNOWN.get(keyOf(coding)) ?? []) : []));
  const translate = (text?: string) =>
    texts.find(each => Object.values(each).some(known => known === text))?.[language] ?? text;
  return texts.length === 0
    ? value
    : {
        ...value,
        display: translate(value.display),
        codeText: translate(value.codeText),
        description: translate(value.description),
      };
};

export const inLanguage = <T extends object>(record: T, language: Language): T =>
  JSON.parse(JSON.stringify(record, translator(language)));
