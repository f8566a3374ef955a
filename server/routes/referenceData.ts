/*
 * Answers lookups of reference lists: code systems, value sets, observation templates, care acts
 * and medication, with texts picked by the language of the call. The handlers reshape entries of
 * the imported seed lists. The list of interventions also reads the store, because it puts the
 * patient's own valid requests ahead of the general care acts. An unknown name or code is refused
 * with NOT_FOUND, while a search text that is left out doesn't narrow the list.
 */
import type { InterventionConcept } from '../../App/foundation/records/InterventionConcept.ts';
import type { Call } from '../Call.ts';
import { INTERVENTION_REQUESTS } from '../kinds.ts';
import { Refusal } from '../Refusal.ts';
import type { Route } from '../Route.ts';
import { CARE_ACTS, interventionConcept } from '../seed/interventions.ts';
import { MEDICATION } from '../seed/medication.ts';
import { observationTemplate } from '../seed/observationTemplates.ts';
import { CODE_SYSTEMS, VALUE_SETS } from '../seed/referenceData.ts';
import { ZIP_CITIES } from '../seed/zipCities.ts';
import { fold } from '../Texts.ts';
import { requestView, woundOf } from '../visitView.ts';

const SCOPES = ['ALL', 'ON_PLAN_VISIT_MOBILE', 'ON_EXECUTE_VISIT_MOBILE'];

/**
 * The name comes from the URL, so Object.hasOwn keeps inherited properties such as "constructor"
 * from passing for a list. An empty array is truthy, so a list without entries is returned and not
 * refused.
 */
function named<T>(lists: Readonly<Record<string, T>>, name: string): T {
  const list = Object.hasOwn(lists, name) ? lists[name] : undefined;
  if (!list) {
    throw new Refusal('NOT_FOUND', `There is no list "${name}".`);
  }
  return list;
}

/**
 * Both texts are folded, so they are compared in the same form.
 */
const holds = (text: string, wanted: string | undefined) => fold(text).includes(fold(wanted ?? ''));

/**
 * Also used for each stored request, so a request whose code isn't among the care acts makes the
 * whole list fail and isn't skipped.
 */
function conceptOf(code: string, call: Call): InterventionConcept {
  const careAct = CARE_ACTS.find(act => act.code === code);
  if (!careAct) {
    throw new Refusal('NOT_FOUND', `There is no care act "${code}".`);
  }
  return interventionConcept(careAct, call.language);
}

/** Returns one choice for each of the patient's requests that are valid on the date. */
function requestedConcepts(call: Call): InterventionConcept[] {
  const patient = call.queryText('patientResourceId');
  const date = call.queryDate('date') ?? call.clock.today();
  // A missing start or end takes the asked date itself and so passes its own comparison, which
  // leaves the request open on that side. Both bounds are inclusive: a request that starts on
  // 2026-03-10 and has no end is valid on 2026-03-10.
  return call.store
    .all(INTERVENTION_REQUESTS)
    .filter(
      ({ patientResourceId, status, startDate = date, endDate = date }) =>
        patientResourceId === patient && status === 'ACTIVE' && startDate <= date && date <= endDate,
    )
    .map(request => ({
      ...conceptOf(request.code.code, call),
      interventionRequest: requestView(call, request),
      prescriptionResourceId: request.prescription?.resourceId,
      woundCondition: woundOf(call.store, {
        carePlanResourceId: request.carePlanResourceId,
        interventionRequestResourceId: request.resourceId,
      }),
    }));
}

export const referenceDataRoutes: Route[] = [
  {
    method: 'GET',
    path: '/api/referenceData/codeSystems/:name/concepts',
    answer: call => {
      const { language } = call;
      if (call.param('name') === 'zipCity') {
        // The code is built with the Dutch name in every language, so it stays the same when the
        // user switches; only the description follows the language.
        return ZIP_CITIES.map(({ names, ...place }) => ({
          code: `${place.zip} ${names.nl}`,
          description: names[language],
          ...place,
        }));
      }
      return named(CODE_SYSTEMS, call.param('name')).map(({ texts, ...concept }) => ({
        ...concept,
        description: texts[language],
      }));
    },
  },
  {
    method: 'GET',
    path: '/api/referenceData/valueSets/:id/expansion',
    answer: call => {
      const system = call.param('id');
      const codings = named(VALUE_SETS, system).map(({ code, texts }) => ({
        system,
        code,
        display: texts[call.language],
      }));
      // The filter runs on the display text, after the language is chosen, so users search in what
      // they see.
      return call.paged(codings.filter(({ display }) => holds(display, call.queryText('filter'))));
    },
  },
  {
    method: 'GET',
    path: '/api/referenceData/observationSetTemplate/:set',
    answer: call => {
      const entries = observationTemplate(call.param('set'), call.language);
      if (!entries) {
        throw new Refusal('NOT_FOUND', `There is no template "${call.param('set')}".`);
      }
      return { entries };
    },
  },
  {
    method: 'GET',
    path: '/api/referenceData/interventions',
    answer: call => {
      const scope = call.queryText('scope') ?? 'ALL';
      if (!SCOPES.includes(scope)) {
        throw new Refusal('INVALID', `There is no scope "${scope}".`);
      }
      // An act that the patient has a request for can appear twice: first with its request, then
      // as the plain act. A concept without scopes is found only under ALL. The search key needs
      // to occur in just one of the three texts.
      return [...requestedConcepts(call), ...CARE_ACTS.map(act => interventionConcept(act, call.language))].filter(
        ({ scopes = [], description, code, nameCode }) =>
          (scope === 'ALL' || scopes.some(each => each === scope)) &&
          [description, code, nameCode].some(text => holds(text, call.queryText('searchKey'))),
      );
    },
  },
  {
    method: 'GET',
    path: '/api/referenceData/interventions/:code',
    answer: call => conceptOf(call.param('code'), call),
  },
  {
    method: 'GET',
    path: '/api/referenceData/medication',
    answer: call => call.paged(MEDICATION.filter(({ name }) => holds(name, call.queryText('search')))),
  },
];
