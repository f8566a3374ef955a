/*
 * Holds the table of care acts that the seed data draws on, named in three languages, and turns an
 * entry into the one-language concept that records carry. A small builder spells out short rules
 * as the full set of flags, so the table states just the exceptions. Callers either give a code
 * and get the Dutch concept, or hand over a concept they already have and get it in another
 * language. Both ways search the same table by code.
 */
import type { InterventionConcept } from '../../App/foundation/records/InterventionConcept.ts';
import type { Language, Texts } from '../Texts.ts';

/**
 * The description depends on the reader's language, so an entry carries all its `texts` until
 * `interventionConcept` picks one.
 */
interface CareAct extends Omit<InterventionConcept, 'description'> {
  texts: Texts;
}

interface Rules {
  prescribed?: true;
  wound?: true;
  /** The app adds it to wound care by itself, so no list offers it. */
  supervision?: true;
  /**
   * 'TYPE_1' closes the act to the first type alone, 'BOTH' to both; left out, both may execute
   * it. Closing it to type 2 alone can't be expressed.
   */
  closedTo?: 'TYPE_1' | 'BOTH';
}

/**
 * Without `rules` an act is on offer in both scopes, needs no prescription and is open to both
 * types of care assistant. INSUL_1 has `closedTo: 'TYPE_1'`, which gives false for type 1 and true
 * for type 2.
 */
const careAct = (
  code: string,
  nameCode: string,
  tarificationCode: string,
  texts: Texts,
  rules: Rules = {},
): CareAct => ({
  code,
  nameCode,
  tarificationCode,
  texts,
  scopes: rules.supervision ? [] : ['ON_PLAN_VISIT_MOBILE', 'ON_EXECUTE_VISIT_MOBILE'],
  prescriptionRequired: rules.prescribed ?? false,
  withWoundcare: rules.wound ?? false,
  allowedToBeExecutedByCareAssistantType1: !rules.closedTo,
  allowedToBeExecutedByCareAssistantType2: rules.closedTo !== 'BOTH',
});

/** The tariff codes are invented. */
export const CARE_ACTS: readonly CareAct[] = [
  careAct('TOILET_1', 'TOI', '990101', { nl: 'Toilet', fr: 'Toilette', en: 'Washing' }),
  careAct('MEDIC_1', 'MED', '990102', {
    nl: 'Medicatie klaarzetten en toedienen',
    fr: 'Préparation et administration des médicaments',
    en: 'Preparing and giving medication',
  }),
  careAct('PARAM_1', 'PAR', '990103', {
    nl: 'Opvolging van parameters',
    fr: 'Suivi des paramètres',
    en: 'Follow-up of vital signs',
  }),
  careAct('GLYC/1', 'GLY', '990104', {
    nl: 'Bloedsuiker meten',
    fr: 'Mesure de la glycémie',
    en: 'Measuring blood sugar',
  }),
  careAct(
    'COMPR_1',
    'COM',
    '990105',
    {
      nl: 'Compressiekousen aantrekken',
      fr: 'Mise en place de bas de contention',
      en: 'Putting on compression stockings',
    },
    { wound: true },
  ),
  careAct(
    'INSUL_1',
    'INS',
    '990201',
    { nl: 'Inspuiting van insuline', fr: "Injection d'insuline", en: 'Insulin injection' },
    { prescribed: true, closedTo: 'TYPE_1' },
  ),
  careAct(
    'INJ_SC_1',
    'SC',
    '990202',
    { nl: 'Onderhuidse inspuiting', fr: 'Injection sous-cutanée', en: 'Subcutaneous injection' },
    { prescribed: true },
  ),
  careAct(
    'EYE_1',
    'OOG',
    '990203',
    { nl: 'Oogdruppels of oogzalf', fr: 'Gouttes ou pommade ophtalmiques', en: 'Eye drops or ointment' },
    { prescribed: true },
  ),
  careAct(
    'CATH_1',
    'CAT',
    '990204',
    { nl: 'Blaassonde plaatsen', fr: "Pose d'une sonde vésicale", en: 'Placing a bladder catheter' },
    { prescribed: true, closedTo: 'BOTH' },
  ),
  careAct(
    'WO_EENVOUD_1',
    'WE1',
    '990301',
    { nl: 'Eenvoudige wondzorg', fr: 'Soins de plaie simples', en: 'Simple wound care' },
    { prescribed: true, wound: true },
  ),
  careAct(
    'WO_EENVOUD_2',
    'WE2',
    '990302',
    {
      nl: 'Eenvoudige wondzorg: hechtingen verwijderen',
      fr: 'Soins de plaie simples : retrait des fils',
      en: 'Simple wound care: removing stitches',
    },
    { prescribed: true, wound: true },
  ),
  careAct(
    'WO_COMPLEX_1',
    'WC1',
    '990303',
    { nl: 'Complexe wondzorg', fr: 'Soins de plaie complexes', en: 'Complex wound care' },
    { prescribed: true, wound: true, closedTo: 'BOTH' },
  ),
  careAct(
    'WO_TOE_EEN_1',
    'TWE',
    '990311',
    {
      nl: 'Toezicht op eenvoudige wondzorg',
      fr: 'Surveillance de soins de plaie simples',
      en: 'Supervision of simple wound care',
    },
    { supervision: true },
  ),
  careAct(
    'WO_TOE_COM_1',
    'TWC',
    '990312',
    {
      nl: 'Toezicht op complexe wondzorg',
      fr: 'Surveillance de soins de plaie complexes',
      en: 'Supervision of complex wound care',
    },
    { supervision: true },
  ),
];

/**
 * Takes `texts` out, so that it doesn't end up in the concept. The copy is shallow: `scopes` is
 * still the table's own array, so don't change it in a concept.
 */
export const interventionConcept = ({ texts, ...careAct }: CareAct, language: Language): InterventionConcept => ({
  ...careAct,
  description: texts[language],
});

/** Translates the care act of a visit or prescription. */
export const localConcept = (concept: InterventionConcept, language: Language): InterventionConcept => {
  const careAct = CARE_ACTS.find(({ code }) => code === concept.code);
  // A known concept is rebuilt from the table, not just given another description. An unknown one
  // comes back as it is, in the language it had.
  return careAct ? interventionConcept(careAct, language) : concept;
};

/**
 * Throws on an unknown code, so that a typing error in the seed data stops the seeding instead of
 * leaving a gap in a record.
 */
export function seedConcept(code: string): InterventionConcept {
  const careAct = CARE_ACTS.find(act => act.code === code);
  if (!careAct) {
    throw new Error(`There is no care act ${code}.`);
  }
  // Dutch is no final choice: the code stays in the concept, and `localConcept` can translate by
  // it later.
  return interventionConcept(careAct, 'nl');
}
