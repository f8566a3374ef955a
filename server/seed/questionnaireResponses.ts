/*
 * Stores completed questionnaires for four of the named patients. For each one the blank Dutch
 * questionnaire is fetched, and `answered` walks through its items and fills in the answers listed
 * per question. The answers are keyed by linkId, so they must follow the numbering and the option
 * order of the questionnaire definitions.
 */
import type { QuestionnaireSet } from '../../App/foundation/codes/QuestionnaireSet.ts';
import type { Patient } from '../../App/foundation/records/Patient.ts';
import type { QuestionnaireAnswer, QuestionnaireItem } from '../../App/foundation/records/QuestionnaireResponse.ts';
import type { Clock } from '../Clock.ts';
import { QUESTIONNAIRE_RESPONSES } from '../kinds.ts';
import type { Store } from '../Store.ts';
import { seedId } from './numbers.ts';
import { namedPatients } from './patients.ts';
import { ROLES } from './people.ts';
import { questionnaire } from './questionnaires.ts';

/**
 * A number chooses the option with that order, an array also specifies it. In an evaluation the number also makes the
 * score.
 */
type Answers = Record<string, number | [order: number, specified: string] | QuestionnaireAnswer>;

/**
 * Returns copies and leaves the given items as they are. Number keys such as 13 become the string
 * '13' in an object, which is why they match a linkId.
 */
function answered(item: QuestionnaireItem, answers: Answers, firstScore?: number): QuestionnaireItem {
  const given = answers[item.linkId];
  // A group takes no answer of its own; only the questions inside it do, at any depth.
  if (item.items) {
    return { ...item, items: item.items.map(child => answered(child, answers, firstScore)) };
  }
  // A question without an entry also comes through here: spreading undefined adds nothing, so a
  // choice keeps its options and has no value.
  if (typeof given !== 'number' && !Array.isArray(given)) {
    return { ...item, answer: { ...item.answer, ...given } };
  }
  const [chosen, valueString] = Array.isArray(given) ? given : [given];
  // The number has to be an order that this question offers.
  const option = item.answer?.answers?.find(({ order }) => order === chosen);
  // The score test compares with undefined because PAINAD starts at 0, which a plain truth test
  // would drop. Option 3 scores 3 when the first score is 1, and 2 when it is 0.
  return {
    ...item,
    answer: {
      ...item.answer,
      valueCode: { code: String(option?.id), display: option?.description, userSelected: true },
      ...(firstScore !== undefined && { valueInteger: firstScore + chosen - 1 }),
      ...(valueString && { valueString }),
    },
  };
}

export function addQuestionnaireResponses(store: Store, clock: Clock) {
  const { CLAES, GOOSSENS, LEMAIRE, FRANCOTTE } = namedPatients(clock);
  // The id holds the patient and the set but not the day, so there is room for one response per
  // patient and set.
  const add = (
    { resourceId: patientResourceId }: Patient,
    set: QuestionnaireSet,
    day: number,
    answers: Answers,
    firstScore?: number,
  ) =>
    store.create(QUESTIONNAIRE_RESPONSES, {
      resourceId: seedId(`questionnaireResponse/${patientResourceId}/${set}`),
      patientResourceId,
      questionnaire: set,
      questionnaireTitle: set,
      status: 'COMPLETED',
      authored: `${clock.day(day)}T09:00:00`,
      registrationDate: clock.day(day),
      language: 'nl',
      author: ROLES.MARIJKE,
      owner: ROLES.MARIJKE,
      confidentiality: 'C6',
      item: questionnaire(set, 'nl').map(item => answered(item, answers, firstScore)),
    });

  // These scores match the latest observations.
  add(CLAES, 'NORTON', -12, { 1: 3, 2: 3, 3: 2, 4: 2, 5: 3 }, 1);
  // Options count from 0 here: 0 + 1 + 1 + 0 + 0 makes 2. In NORTON they count from 1, so the
  // CLAES answers above make 3 + 3 + 2 + 2 + 3 = 13.
  add(CLAES, 'PAINAD', -12, { 1: 1, 2: 2, 3: 2, 4: 1, 5: 1 }, 0);
  add(GOOSSENS, 'NORTON', -33, { 1: 3, 2: 4, 3: 3, 4: 3, 5: 4 }, 1);
  add(GOOSSENS, 'PAINAD', -33, { 1: 1, 2: 1, 3: 2, 4: 1, 5: 1 }, 0);
  add(LEMAIRE, 'NORTON', -45, { 1: 4, 2: 4, 3: 3, 4: 3, 5: 4 }, 1);
  add(LEMAIRE, 'PAINAD', -45, { 1: 1, 2: 1, 3: 2, 4: 1, 5: 1 }, 0);
  // Follows the conditions of the questions: 26 with option 2 shows 29, 41 with option 2 shows 42,
  // and 42 with option 1 shows 43. Nothing checks this, so keep it in step by hand.
  add(GOOSSENS, 'GORDON', -90, {
    13: { valueString: 'Redelijk goed, enkel snel moe.' },
    14: { valueBoolean: false },
    15: { valueInteger: 1 },
    26: 2,
    27: { valueBoolean: true, valueString: 'Weinig suiker' },
    28: { valueQuantity: { value: 1.2, unit: 'l' } },
    29: { valueString: 'Samen eten met de buurvrouw.' },
    31: 1,
    38: 2,
    39: { valueBigDecimal: 6.5 },
    41: 2,
    42: 1,
    43: { valueString: 'In de rechterknie.' },
    44: { valueBoolean: true, valueInteger: 2 },
    129: 2,
    130: { valueBoolean: true, valueString: 'Haar broer is overleden.' },
  });
  // Option 3 of question 129 is the one that asks for details, hence the array with a text.
  add(CLAES, 'GORDON', -95, {
    13: { valueString: 'Kan het niet meer zelf zeggen; lijkt tevreden.' },
    26: 3,
    29: { valueString: 'Kleine porties, met veel geduld.' },
    31: 3,
    38: 3,
    129: [3, 'De thuishulp'],
  });
  // Appetite has option 1, so question 29 stays hidden and gets no answer.
  add(LEMAIRE, 'GORDON', -400, { 13: { valueString: 'Goed, op het been na.' }, 26: 1, 31: 1, 38: 1, 129: 1 });
  add(FRANCOTTE, 'GORDON', -35, { 13: { valueString: 'Moe, maar liefst thuis.' }, 26: 3, 31: 2, 38: 3, 129: 2 });
  add(GOOSSENS, 'ANAMNESIS_FREE_TEXT', -90, { 1: { valueString: 'Woont alleen sinds 2015, kookt zelf.' } });
  add(FRANCOTTE, 'ATTENTION_POINTS', -15, { 1: { valueString: 'Muziek in de kamer.' }, 3: 1 });
}
