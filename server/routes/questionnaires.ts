/*
 * Stores completed questionnaires and turns their results into observations, so that scores can be
 * read like other measured values. General questionnaires are kept as a response, with a total
 * added for the sets that have a score code. The Katz questionnaire works differently: its six
 * values become one text, and only observations are stored. Names of sets are checked against the
 * known questionnaires before use.
 */
import type { QuestionnaireSet } from '../../App/foundation/codes/QuestionnaireSet.ts';
import type { KatzQuestionnaire } from '../../App/foundation/records/KatzScore.ts';
import type { Call } from '../Call.ts';
import { careItem } from '../careItem.ts';
import { OBSERVATIONS, PRACTITIONER_ROLES, QUESTIONNAIRE_RESPONSES } from '../kinds.ts';
import { newObservation } from '../newObservation.ts';
import { latestResponse, questionsOf } from '../questionnaires.ts';
import { Refusal } from '../Refusal.ts';
import type { Route } from '../Route.ts';
import { QUESTIONNAIRES } from '../seed/questionnaires.ts';
import { dateTime, flag, listOf, optional, record, text } from '../shapes.ts';

const PATH = '/api/patient/:patient/questionnaireResponse';

/** The codes under which total scores are stored as observations. */
const SCORES: Partial<Record<QuestionnaireSet, string>> = { NORTON: '11606', PAINAD: '10887' };

interface KatzRequest {
  authored?: string;
  katz: KatzQuestionnaire;
  seriousIncontinence?: { question: string; value: boolean };
  visitResourceId?: string;
}

/**
 * `Object.hasOwn` looks at the object's own keys, so an inherited name such as "toString" is
 * refused too. That check is what justifies the cast below.
 */
function knownSet(name: string): QuestionnaireSet {
  if (!Object.hasOwn(QUESTIONNAIRES, name)) {
    throw new Refusal('NOT_FOUND', `There is no questionnaire "${name}".`);
  }
  return name as QuestionnaireSet;
}

/**
 * The finding is dated by `authored`, or by the current time if that is missing or empty. Its
 * author is the role of the person calling, not something taken from the request.
 */
const recordFinding = (
  call: Call,
  code: string,
  value: number | string | boolean,
  { authored, visitResourceId }: { authored?: string; visitResourceId?: string },
) =>
  call.store.create(
    OBSERVATIONS,
    newObservation({
      patientResourceId: call.param('patient'),
      visitResourceId,
      code,
      value,
      category: 'survey',
      startDate: authored || call.clock.now(),
      author: call.getRecord(PRACTITIONER_ROLES, call.person.roleId),
    }),
  );

export const questionnaireRoutes: Route[] = [
  {
    method: 'GET',
    path: `${PATH}/:set/latest`,
    right: 'QUESTIONNAIRE READ',
    answer: call => latestResponse(call, knownSet(call.param('set'))),
  },
  {
    method: 'POST',
    path: `${PATH}/:set/latest/items`,
    right: 'QUESTIONNAIRE READ',
    answer: call => {
      const questions = questionsOf(latestResponse(call, knownSet(call.param('set'))).item);
      // Answers in the order of the ids asked for. An id without a question yields an empty array,
      // which `flatMap` removes, so the result can be shorter than the request.
      return call.body<string[]>(listOf(text)).flatMap(id => questions.find(({ linkId }) => linkId === id) ?? []);
    },
  },
  {
    method: 'POST',
    path: PATH,
    right: 'QUESTIONNAIRE CREATE',
    key: true,
    answer: call => {
      // Drops a sent id, so that a sender can't choose the id of the new response.
      const { resourceId: _, ...sent } = call.getSentRecord(QUESTIONNAIRE_RESPONSES);
      // `knownSet` runs while the record is being put together, so an unknown questionnaire is
      // refused before anything is stored.
      const response = call.store.create(QUESTIONNAIRE_RESPONSES, {
        ...careItem(sent, call),
        questionnaire: knownSet(sent.questionnaire),
        patientResourceId: call.param('patient'),
      });
      const code = SCORES[sent.questionnaire];
      // Sets without an entry in `SCORES` keep their response and get no observation.
      if (code) {
        // Questions without a whole-number answer count as zero: answers of 3, none and 4 give a
        // total of 7.
        const score = questionsOf(sent.item).reduce((sum, { answer }) => sum + (answer?.valueInteger ?? 0), 0);
        recordFinding(call, code, score, sent);
      }
      return response;
    },
  },
  {
    method: 'POST',
    path: '/api/patient/:patient/contractualCareRequestQuestionnaire',
    right: 'QUESTIONNAIRE CREATE',
    key: true,
    answer: call => {
      const request = call.body<KatzRequest>(
        record({ authored: optional(dateTime), seriousIncontinence: optional(record({ value: flag })) }),
      );
      const { katz, seriousIncontinence } = request;
      // The shape doesn't cover `katz`, hence the optional steps. A missing value becomes an empty
      // string and leaves its pair too short for the test below.
      const pairs = [
        [katz?.bathing, katz?.dressing],
        [katz?.transferring, katz?.toileting],
        [katz?.continence, katz?.feeding],
      ].map(pair => pair.map(item => item?.value ?? '').join(''));
      const score = pairs.join(' ');
      // Values 1, 2, 3, 4, 1 and 1 give "12 34 11", which passes. Without the last one the text is
      // "12 34 1", which is refused before any finding is stored.
      if (!/^[1-4]{2} [1-4]{2} [1-4]{2}$/.test(score)) {
        throw new Refusal('INVALID', `Six values from 1 to 4 make a Katz score, not "${score}".`);
      }
      recordFinding(call, '10595', score, request);
      // Tests whether the question was answered, not what the answer was, so a "no" is recorded as
      // false.
      if (seriousIncontinence) {
        recordFinding(call, '10594', seriousIncontinence.value, request);
      }
      return {};
    },
  },
];
