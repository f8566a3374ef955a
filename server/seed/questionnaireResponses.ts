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

/** A number picks the option of that order; of an evaluation it also makes the score. */
type Answers = Record<string, number | QuestionnaireAnswer>;

function answered(item: QuestionnaireItem, answers: Answers, firstScore?: number): QuestionnaireItem {
  const given = answers[item.linkId];
  if (item.items) {
    return { ...item, items: item.items.map(child => answered(child, answers, firstScore)) };
  }
  if (typeof given !== 'number') {
    return { ...item, answer: { ...item.answer, ...given } };
  }
  const option = item.answer?.answers?.find(({ order }) => order === given);
  return {
    ...item,
    answer: {
      ...item.answer,
      valueCode: { code: String(option?.id), display: option?.description, userSelected: true },
      ...(firstScore !== undefined && { valueInteger: firstScore + given - 1 }),
    },
  };
}

export function plantQuestionnaireResponses(store: Store, clock: Clock) {
  const { CLAES, GOOSSENS, FRANCOTTE } = namedPatients(clock);
  const plant = (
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

  // The same scores as the last ones in the history of observations.
  plant(CLAES, 'NORTON', -12, { 1: 3, 2: 3, 3: 2, 4: 2, 5: 3 }, 1);
  plant(CLAES, 'PAINAD', -12, { 1: 1, 2: 2, 3: 2, 4: 1, 5: 1 }, 0);
  plant(GOOSSENS, 'GORDON', -90, {
    13: { valueString: 'Redelijk goed, enkel snel moe.' },
    26: 2,
    27: { valueBoolean: true, valueString: 'Weinig suiker' },
    31: 1,
    38: 2,
    129: 2,
  });
  plant(GOOSSENS, 'ANAMNESIS_FREE_TEXT', -90, { 1: { valueString: 'Woont alleen sinds 2015, kookt zelf.' } });
  plant(FRANCOTTE, 'ATTENTION_POINTS', -15, { 1: { valueString: 'Muziek in de kamer.' }, 3: 1 });
}
