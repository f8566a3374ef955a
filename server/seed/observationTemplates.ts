/*
 * Defines the entries of the observation sets in three languages and delivers a set in one
 * language, with option codes and order numbers filled in. There are two full lists; the smaller
 * sets are filters over the first, so an entry is described once. The option codes are computed
 * the same way for a delivered set and for the flat list of all codes, which lets a code from the
 * one be looked up in the other.
 */
import type { ObservationSetEntry } from '../../App/foundation/records/ObservationSetEntry.ts';
import type { Language, Texts } from '../Texts.ts';

/**
 * The omitted fields are the ones that `observationTemplate` works out: three depend on the
 * language, and `order` on the position in the list.
 */
interface TemplateEntry extends Omit<
  ObservationSetEntry,
  'description' | 'shortDescription' | 'possibleValues' | 'order'
> {
  texts: Texts;
  /**
   * Where it is missing, the full text serves as the short description too.
   */
  short?: Texts;
  /**
   * The options of a SELECT entry. Their position makes their code: 'Little', second under W4, is
   * W4.2. Add new options at the end, because inserting or moving one gives existing codes another
   * meaning.
   */
  values?: readonly Texts[];
}

/**
 * For texts that must read the same in each language, such as a key that is looked up.
 */
const same = (text: string): Texts => ({ nl: text, fr: text, en: text });

/**
 * The position in this list, not the code, decides the order of a set: 5 stands before 4, so that
 * systolic pressure precedes diastolic. VITAL and KATZ are cut from this list, so moving an entry
 * here moves it there as well.
 */
const BASIC: readonly TemplateEntry[] = [
  { code: '1', texts: { nl: 'Gewicht', fr: 'Poids', en: 'Weight' }, unit: 'kg', valueType: 'FLOAT' },
  { code: '3', texts: { nl: 'Lengte', fr: 'Taille', en: 'Height' }, unit: 'cm', valueType: 'INTEGER' },
  {
    code: '7',
    texts: { nl: 'Body mass index', fr: 'Indice de masse corporelle', en: 'Body mass index' },
    short: { nl: 'BMI', fr: 'IMC', en: 'BMI' },
    unit: 'kg/m²',
    valueType: 'FLOAT',
    calculated: true,
  },
  {
    code: '5',
    texts: { nl: 'Systolische bloeddruk', fr: 'Tension systolique', en: 'Systolic blood pressure' },
    unit: 'mmHg',
    valueType: 'INTEGER',
  },
  {
    code: '4',
    texts: { nl: 'Diastolische bloeddruk', fr: 'Tension diastolique', en: 'Diastolic blood pressure' },
    unit: 'mmHg',
    valueType: 'INTEGER',
  },
  { code: '6', texts: { nl: 'Hartslag', fr: 'Pouls', en: 'Pulse' }, unit: '/min', valueType: 'INTEGER' },
  { code: '9', texts: { nl: 'Temperatuur', fr: 'Température', en: 'Temperature' }, unit: '°C', valueType: 'FLOAT' },
  {
    code: '11',
    texts: { nl: 'Pijn van 0 tot 10', fr: 'Douleur de 0 à 10', en: 'Pain from 0 to 10' },
    short: { nl: 'Pijn', fr: 'Douleur', en: 'Pain' },
    unit: '/10',
    valueType: 'INTEGER',
  },
  {
    code: '10847',
    texts: { nl: 'Bristol stoelgangschaal', fr: 'Échelle de Bristol', en: 'Bristol stool scale' },
    short: { nl: 'Stoelgang', fr: 'Selles', en: 'Stool' },
    valueType: 'SELECT',
    // The app finds the picture and the explanation by this text.
    values: [1, 2, 3, 4, 5, 6, 7].map(type => same(`Type ${type}`)),
  },
  { code: '12', texts: { nl: 'Opmerking', fr: 'Remarque', en: 'Remark' }, valueType: 'TEXT' },
  {
    code: '10594',
    texts: {
      nl: 'Ernstige urine-incontinentie',
      fr: 'Incontinence urinaire grave',
      en: 'Serious urinary incontinence',
    },
    valueType: 'TEXT',
  },
  { code: '10595', texts: { nl: 'Katz-score', fr: 'Score de Katz', en: 'Katz score' }, valueType: 'TEXT' },
  {
    code: '11606',
    texts: { nl: 'Norton-score', fr: 'Score de Norton', en: 'Norton score' },
    unit: '/20',
    valueType: 'INTEGER',
  },
  {
    code: '10887',
    texts: { nl: 'PAINAD-score', fr: 'Score PAINAD', en: 'PAINAD score' },
    unit: '/10',
    valueType: 'INTEGER',
  },
];

/**
 * The W keeps these codes apart from the plain numbers of BASIC. That matters because
 * `OBSERVATION_CODES` joins both lists, and a code must point to one entry there.
 */
const WOUND: readonly TemplateEntry[] = [
  {
    code: 'W1',
    texts: { nl: 'Lengte van de wonde', fr: 'Longueur de la plaie', en: 'Length of the wound' },
    short: { nl: 'Lengte', fr: 'Longueur', en: 'Length' },
    unit: 'cm',
    valueType: 'FLOAT',
  },
  {
    code: 'W2',
    texts: { nl: 'Breedte van de wonde', fr: 'Largeur de la plaie', en: 'Width of the wound' },
    short: { nl: 'Breedte', fr: 'Largeur', en: 'Width' },
    unit: 'cm',
    valueType: 'FLOAT',
  },
  {
    code: 'W3',
    texts: { nl: 'Diepte van de wonde', fr: 'Profondeur de la plaie', en: 'Depth of the wound' },
    short: { nl: 'Diepte', fr: 'Profondeur', en: 'Depth' },
    unit: 'cm',
    valueType: 'FLOAT',
  },
  {
    code: 'W4',
    texts: { nl: 'Wondvocht', fr: 'Exsudat', en: 'Exudate' },
    valueType: 'SELECT',
    specificationType: 'TEXT',
    values: [
      { nl: 'Geen', fr: 'Aucun', en: 'None' },
      { nl: 'Weinig', fr: 'Peu', en: 'Little' },
      { nl: 'Matig', fr: 'Modéré', en: 'Moderate' },
      { nl: 'Veel', fr: 'Abondant', en: 'Much' },
    ],
  },
  {
    code: 'W5',
    texts: { nl: 'Geur', fr: 'Odeur', en: 'Smell' },
    valueType: 'SELECT',
    values: [
      { nl: 'Geen', fr: 'Aucune', en: 'None' },
      { nl: 'Licht', fr: 'Légère', en: 'Slight' },
      { nl: 'Sterk', fr: 'Forte', en: 'Strong' },
    ],
  },
  {
    code: 'W6',
    texts: { nl: 'Opmerking bij de wonde', fr: 'Remarque sur la plaie', en: 'Remark about the wound' },
    short: { nl: 'Opmerking', fr: 'Remarque', en: 'Remark' },
    valueType: 'TEXT',
  },
];

/**
 * The keys are the set names that callers ask for, taken from the names of the constants. Renaming
 * a constant therefore renames its set.
 */
const TEMPLATES: Readonly<Record<string, readonly TemplateEntry[]>> = { BASIC, WOUND };

/** Names its list too, so that a chosen option can be translated by its code alone. */
const optionCode = ({ code }: { code: string }, index: number) => `${code}.${index + 1}`;

/** All texts of each code, options included. */
export const OBSERVATION_CODES: readonly { code: string; texts: readonly Texts[] }[] = [...BASIC, ...WOUND].flatMap(
  entry => [
    { code: entry.code, texts: [entry.texts, entry.short ?? entry.texts] },
    ...(entry.values ?? []).map((value, index) => ({ code: optionCode(entry, index), texts: [value] })),
  ],
);

/**
 * The scores and judgements that VITAL leaves out. An entry added to BASIC turns up in VITAL
 * unless its code is listed here too.
 */
const EVALUATIONS = ['10594', '10595', '11606', '10887'];

/** Smaller sets, each a selection of the BASIC template's codes. */
const PARTS: Readonly<Record<string, (code: string) => boolean>> = {
  // Keeps ten of the fourteen entries, from weight up to the remark.
  VITAL: code => !EVALUATIONS.includes(code),
  KATZ: code => code === '10594' || code === '10595',
};

/** Returns the entries of a set (BASIC, WOUND, VITAL, KATZ), or undefined for an unknown one. */
export function observationTemplate(set: string, language: Language): ObservationSetEntry[] | undefined {
  // `Object.hasOwn` looks at the object's own keys alone. Without it a set called 'toString' would
  // find the inherited function and pass for a filter.
  const isPart = Object.hasOwn(PARTS, set) ? PARTS[set] : undefined;
  // A part always starts from BASIC, so a filter can't select wound entries. An unknown name gives
  // undefined, which the optional chaining below passes on to the caller.
  const entries = isPart ? BASIC : Object.hasOwn(TEMPLATES, set) ? TEMPLATES[set] : undefined;
  // Numbers the entries before filtering, so a part keeps the order numbers of the whole list:
  // KATZ has 11 and 12, not 1 and 2. The destructuring keeps the three-language fields out of the
  // result. An entry without `values` gets undefined as its `possibleValues`, not an empty list.
  // For a full set `isPart` is undefined, and every entry stays.
  return entries
    ?.map(({ texts, short, values, ...entry }, index) => ({
      ...entry,
      description: texts[language],
      shortDescription: (short ?? texts)[language],
      possibleValues: values?.map((value, at) => ({ code: optionCode(entry, at), description: value[language] })),
      order: index + 1,
    }))
    .filter(entry => isPart?.(entry.code) ?? true);
}
