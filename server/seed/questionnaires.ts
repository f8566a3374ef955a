/*
 * Defines the questionnaires in three languages and turns one into items in a single language.
 * Small builders make the questions, and the constants combine them into one list per set.
 * `questionnaire` looks up a set and passes its questions through `localItem`, which picks the
 * language and numbers the options. Those numbers come from the position in the list, and
 * conditions between questions as well as stored answers rely on them, so moving an option changes
 * what they refer to.
 */
import type { QuestionnaireSet } from '../../App/foundation/codes/QuestionnaireSet.ts';
import type { QuestionnaireItem } from '../../App/foundation/records/QuestionnaireResponse.ts';
import type { Language, Texts } from '../Texts.ts';

/**
 * The order is fixed: Dutch, French, English. All three are strings, so the compiler does not
 * notice a swap.
 */
type Row = readonly [nl: string, fr: string, en: string];

/**
 * The definition before a language is chosen. `options` is set by `choice` and `items` by `group`;
 * a plain question has neither.
 */
interface Question extends Pick<QuestionnaireItem, 'linkId' | 'type' | 'specifyType' | 'specifyAnswerId' | 'links'> {
  texts: Texts;
  options?: readonly Texts[];
  items?: readonly Question[];
}

/**
 * Also used directly as a callback of map, which works because it takes a single parameter and
 * ignores the index.
 */
const texts = ([nl, fr, en]: Row): Texts => ({ nl, fr, en });

type Details = Partial<Pick<Question, 'specifyType' | 'specifyAnswerId' | 'links'>>;

/**
 * The linkId is written as a number but kept as a string, the form in which answers are looked up.
 * It has to be unique within its questionnaire, groups included.
 */
const question = (linkId: number, type: QuestionnaireItem['type'], text: Row, details: Details = {}): Question => ({
  linkId: String(linkId),
  type,
  texts: texts(text),
  ...details,
});

/**
 * Options are given without a number; their place in the list becomes their order, starting at 1.
 */
const choice = (linkId: number, text: Row, options: readonly Row[], details: Details = {}): Question => ({
  ...question(linkId, 'CHOICE', text, details),
  options: options.map(texts),
});

/**
 * A group may contain other groups, as 35 does with 40.
 */
const group = (linkId: number, text: Row, items: readonly Question[]): Question => ({
  ...question(linkId, 'GROUP', text),
  items,
});

/**
 * Option 3 of question 42 gets 423. Ids stay distinct within a questionnaire for up to ten options
 * per question; an eleventh option of question 1 would get 21, the id of the first option of
 * question 2. Different questionnaires do share ids: 11 occurs in both NORTON and PAINAD.
 */
const optionId = (linkId: string, order: number) => Number(linkId) * 10 + order;

/**
 * Ties a question to given options of an earlier one. shownWhen(26, 2, 3) links to question '26'
 * with answers 262 and 263. It must use the same formula as localItem, or the link points to
 * options that do not exist.
 */
const shownWhen = (linkId: number, ...orders: number[]): Details => ({
  links: [{ linkQuestionId: String(linkId), linkedAnswerIds: orders.map(order => optionId(String(linkId), order)) }],
});

/**
 * Runs from independent to dependent; the seeded answers to question 38 refer to these positions.
 */
const HELP: readonly Row[] = [
  ['Zelfstandig', 'Autonome', 'Independent'],
  ['Met hulpmiddel', 'Avec une aide technique', 'With an aid'],
  ['Met hulp van iemand', "Avec l'aide de quelqu'un", 'With help from someone'],
];

/**
 * Conditions can form a chain: 41 leads to 42 with its second or third option, and 42 leads to 43
 * with its first. In 42 and 129 the third option is the one to specify, so `specifyAnswerId` must
 * change along with the list if that option moves. Yes-or-no questions have no option ids and
 * carry only a `specifyType`.
 */
const GORDON: readonly Question[] = [
  group(
    1,
    ['Gezondheid', 'Santé', 'Health'],
    [
      question(13, 'LONG_TEXT', [
        'Hoe ervaart u uw gezondheid?',
        'Comment vivez-vous votre santé ?',
        'How do you feel about your health?',
      ]),
      question(14, 'BOOLEAN', ['Rookt u?', 'Fumez-vous ?', 'Do you smoke?'], { specifyType: 'YES' }),
      question(15, 'INTEGER', ['Aantal keer gevallen dit jaar', 'Nombre de chutes cette année', 'Falls this year']),
    ],
  ),
  group(
    20,
    ['Voeding', 'Alimentation', 'Food'],
    [
      choice(
        26,
        ['Eetlust', 'Appétit', 'Appetite'],
        [
          ['Goed', 'Bon', 'Good'],
          ['Matig', 'Moyen', 'Moderate'],
          ['Slecht', 'Mauvais', 'Poor'],
        ],
      ),
      question(27, 'BOOLEAN', ['Volgt u een dieet?', 'Suivez-vous un régime ?', 'Are you on a diet?'], {
        specifyType: 'YES',
      }),
      question(28, 'QUANTITY', ['Vocht per dag', 'Boissons par jour', 'Fluids a day']),
      question(
        29,
        'TEXT',
        ['Wat helpt om beter te eten?', 'Que faire pour mieux manger ?', 'What helps you to eat better?'],
        shownWhen(26, 2, 3),
      ),
    ],
  ),
  group(
    30,
    ['Uitscheiding', 'Élimination', 'Elimination'],
    [
      choice(
        31,
        ['Urineverlies', "Perte d'urine", 'Loss of urine'],
        [
          ['Nooit', 'Jamais', 'Never'],
          ['Soms', 'Parfois', 'Sometimes'],
          ['Altijd', 'Toujours', 'Always'],
        ],
      ),
    ],
  ),
  group(
    35,
    ['Beweging en rust', 'Mouvement et repos', 'Movement and rest'],
    [
      choice(38, ['Verplaatsen in huis', 'Déplacements dans la maison', 'Moving about the house'], HELP),
      question(39, 'DECIMAL', ['Uren slaap per nacht', 'Heures de sommeil par nuit', 'Hours of sleep a night']),
      group(
        40,
        ['Slapen', 'Sommeil', 'Sleep'],
        [
          choice(
            41,
            ['Slaapt u goed?', 'Dormez-vous bien ?', 'Do you sleep well?'],
            [
              ['Ja', 'Oui', 'Yes'],
              ['Niet altijd', 'Pas toujours', 'Not always'],
              ['Slecht', 'Mal', 'Badly'],
            ],
          ),
          choice(
            42,
            ['Wat houdt u wakker?', "Qu'est-ce qui vous tient éveillé ?", 'What keeps you awake?'],
            [
              ['Pijn', 'La douleur', 'Pain'],
              ['Piekeren', 'Les soucis', 'Worries'],
              ['Iets anders', 'Autre chose', 'Something else'],
            ],
            { ...shownWhen(41, 2, 3), specifyType: 'OTHER', specifyAnswerId: optionId('42', 3) },
          ),
          question(43, 'TEXT', ['Waar hebt u pijn?', 'Où avez-vous mal ?', 'Where does it hurt?'], shownWhen(42, 1)),
          question(
            44,
            'BOOLEAN',
            [
              'Neemt u een slaapmiddel? Hoeveel keer per week?',
              'Prenez-vous un somnifère ? Combien de fois par semaine ?',
              'Do you take sleeping pills? How often a week?',
            ],
            { specifyType: 'INTEGER' },
          ),
        ],
      ),
    ],
  ),
  group(
    120,
    ['Omgeving', 'Entourage', 'Surroundings'],
    [
      choice(
        129,
        ['Wie helpt er dagelijks?', 'Qui aide chaque jour ?', 'Who helps every day?'],
        [
          ['Niemand', 'Personne', 'Nobody'],
          ['Familie', 'La famille', 'Family'],
          ['Iemand anders', "Quelqu'un d'autre", 'Someone else'],
        ],
        { specifyType: 'OTHER', specifyAnswerId: optionId('129', 3) },
      ),
      question(
        130,
        'BOOLEAN',
        [
          'Is er onlangs iets ingrijpends gebeurd?',
          "S'est-il passé récemment quelque chose de marquant ?",
          'Has something upsetting happened lately?',
        ],
        { specifyType: 'EVENT' },
      ),
    ],
  ),
];

/**
 * Ordered from worst to best, because the position becomes the score. With a first score of 1,
 * 'Zeer slecht' gives 1 and 'Goed' gives 4.
 */
const GRADES: readonly Row[] = [
  ['Zeer slecht', 'Très mauvais', 'Very bad'],
  ['Matig', 'Moyen', 'Poor'],
  ['Redelijk', 'Assez bon', 'Fair'],
  ['Goed', 'Bon', 'Good'],
];

/**
 * All five questions share the same grades, so the scores add up to between 5 and 20.
 */
const NORTON: readonly Question[] = [
  choice(1, ['Lichamelijke toestand', 'État physique', 'Physical condition'], GRADES),
  choice(2, ['Geestelijke toestand', 'État mental', 'Mental state'], GRADES),
  choice(3, ['Activiteit', 'Activité', 'Activity'], GRADES),
  choice(4, ['Beweeglijkheid', 'Mobilité', 'Mobility'], GRADES),
  choice(5, ['Controle over urine en stoelgang', 'Continence', 'Continence'], GRADES),
];

/**
 * Ordered from no sign to a clear one. Scoring starts at 0 here, so the three options give 0, 1
 * and 2.
 */
const SIGNS: readonly Row[] = [
  ['Geen teken van pijn', 'Aucun signe de douleur', 'No sign of pain'],
  ['Af en toe', 'De temps en temps', 'Now and then'],
  ['Duidelijk en aanhoudend', 'Net et persistant', 'Clear and lasting'],
];

/**
 * With five questions of 0 to 2 each, the total lies between 0 and 10.
 */
const PAINAD: readonly Question[] = [
  choice(1, ['Ademhaling', 'Respiration', 'Breathing'], SIGNS),
  choice(2, ['Geluiden', 'Sons', 'Sounds'], SIGNS),
  choice(3, ['Gelaat', 'Visage', 'Face'], SIGNS),
  choice(4, ['Lichaamshouding', 'Posture', 'Posture'], SIGNS),
  choice(5, ['Troostbaar', 'Consolable', 'Consolable'], SIGNS),
];

/**
 * The third place to receive care is the one to specify; its id is 33.
 */
const ATTENTION_POINTS: readonly Question[] = [
  question(1, 'LONG_TEXT', ['Wensen van de patiënt', 'Souhaits du patient', "The patient's wishes"]),
  question(
    2,
    'BOOLEAN',
    ['Is er een wilsverklaring?', 'Y a-t-il une déclaration anticipée ?', 'Is there a living will?'],
    {
      specifyType: 'YES',
    },
  ),
  choice(
    3,
    [
      'Waar wil de patiënt verzorgd worden?',
      'Où le patient veut-il être soigné ?',
      'Where does the patient want care?',
    ],
    [
      ['Thuis', 'À domicile', 'At home'],
      ['In het ziekenhuis', "À l'hôpital", 'In hospital'],
      ['Elders', 'Ailleurs', 'Elsewhere'],
    ],
    { specifyType: 'OTHER', specifyAnswerId: optionId('3', 3) },
  ),
];

/**
 * The Record type demands an entry for every member of QuestionnaireSet, so a new member does not
 * compile until it has questions here.
 */
export const QUESTIONNAIRES: Readonly<Record<QuestionnaireSet, readonly Question[]>> = {
  ANAMNESIS_FREE_TEXT: [question(1, 'LONG_TEXT', ['Anamnese', 'Anamnèse', 'Anamnesis'])],
  ATTENTION_POINTS,
  GORDON,
  NORTON,
  PAINAD,
};

/**
 * Takes texts, options and items out first, so that the spread copies only fields that an item has
 * in every language. A question without options gets an undefined `answer`, and one that is no
 * group gets undefined `items`, which is how a caller tells them apart. For question 41 in Dutch
 * the first option becomes id 411, order 1, 'Ja'. Every call makes new items, but `links` still
 * refers to the array in the definition.
 */
const localItem = ({ texts: text, options, items, ...item }: Question, language: Language): QuestionnaireItem => ({
  ...item,
  text: text[language],
  items: items?.map(child => localItem(child, language)),
  answer: options && {
    answers: options.map((option, index) => ({
      id: optionId(item.linkId, index + 1),
      order: index + 1,
      description: option[language],
    })),
  },
});

/** Returns the questions without answers, each with its options. */
export const questionnaire = (set: QuestionnaireSet, language: Language): QuestionnaireItem[] =>
  QUESTIONNAIRES[set].map(item => localItem(item, language));
