/*
 * Stores a patient's measured values and reads them back by set, by visit or by code. Reads sort
 * newest first, and the set routes then pick one value for each entry of a template. Both writing
 * routes end in the same function, which creates or updates depending on whether the value has an
 * id. Wounds are reached indirectly, through the care acts of the patient's visits.
 */
import { randomUUID } from 'node:crypto';

import type { Observation } from '../../App/foundation/records/Observation.ts';
import { checked } from '../Call.ts';
import type { Call } from '../Call.ts';
import { careItem } from '../careItem.ts';
import { isSameRecord } from '../isSameRecord.ts';
import { OBSERVATIONS, VISITS } from '../kinds.ts';
import { Refusal } from '../Refusal.ts';
import { resourceRoutes } from '../resourceRoutes.ts';
import type { Route } from '../Route.ts';
import { observationTemplate } from '../seed/observationTemplates.ts';
import { listOf, record } from '../shapes.ts';
import type { Stored } from '../Store.ts';
import { visitView } from '../visitView.ts';

type StoredObservation = Stored<Observation>;

const PATH = '/api/patient/:patient/observation';

/** All values of a visit have the same `startDate`. */
const newestFirst = (observations: StoredObservation[]) =>
  observations.sort(
    (a, b) =>
      (b.startDate ?? '').localeCompare(a.startDate ?? '') ||
      (b.registrationDate ?? '').localeCompare(a.registrationDate ?? ''),
  );

/** Returns each entry of the set's template with its newest value. */
function latest(call: Call, set: string, observations: StoredObservation[]) {
  // The template decides which entries appear and in what order. It depends on the language of the
  // call, and an unknown set is refused before any sorting.
  const template = observationTemplate(set, call.language);
  if (!template) {
    throw new Refusal('NOT_FOUND', `There is no set "${set}".`);
  }
  // Sorting first is what makes `find` return the newest value. An entry that was never measured
  // stays in the answer with an undefined value. Just the first code of an observation is
  // compared.
  const sorted = newestFirst(observations);
  return template.map(key => ({ key, value: sorted.find(({ code }) => code[0]?.code === key.code) }));
}

/** An evaluation only names its care act, which names the wound. */
function woundsByIntervention(call: Call): Map<string | undefined, string | undefined> {
  // Goes through `visitView` because the interventions are read from the view of a visit. If an
  // intervention occurs in several visits, the last one in the list sets its wound.
  const visits = call.all(VISITS).filter(({ patient }) => patient.resourceId === call.param('patient'));
  return new Map(
    visits.flatMap(visit =>
      visitView(call, visit).interventions.map(each => [each.resourceId, each.woundConditionResourceId]),
    ),
  );
}

function saved(call: Call, sent: Observation): StoredObservation {
  const { store } = call;
  const patientResourceId = call.param('patient');
  // An observation without an id is new. Empty dates are filled with the current time, and the
  // patient comes from the path, whatever was sent.
  if (!sent.resourceId) {
    return store.create(OBSERVATIONS, {
      ...careItem({ ...sent, registrationDate: sent.registrationDate || call.clock.now() }, call),
      startDate: sent.startDate || call.clock.now(),
      patientResourceId,
      resourceId: randomUUID(),
    });
  }
  const stored = call.getRecord(OBSERVATIONS, sent.resourceId);
  const { resourceId, version } = stored;
  // Order matters here. Sent fields override stored ones and unsent fields survive, while id,
  // version and patient come last so that the sender can't change them.
  const next = { ...stored, ...sent, resourceId, version, patientResourceId };
  // An update that changes nothing skips the save and returns the stored record, so sending the
  // same value again leaves it alone.
  return isSameRecord(next, stored) ? stored : store.save(OBSERVATIONS, next);
}

export const observationRoutes: Route[] = [
  {
    method: 'GET',
    path: `${PATH}/observationSet/:set/latest`,
    right: 'OBSERVATION READ',
    // Keeps general values only: anything measured for an intervention is left out here and can be
    // found through the next route.
    answer: call =>
      latest(
        call,
        call.param('set'),
        call.all(OBSERVATIONS).filter(({ interventionResourceId }) => !interventionResourceId),
      ),
  },
  {
    method: 'GET',
    path: '/api/patient/:patient/observationSet/:set/latest',
    right: 'OBSERVATION READ',
    answer: call => {
      // Built once per call, before the matching, so that the visits aren't walked again for each
      // observation.
      const wounds = woundsByIntervention(call);
      // The observation doesn't name its wound, so the second selector looks it up by
      // intervention. Without a known intervention the wound is undefined.
      const found = call.matching(call.all(OBSERVATIONS), {
        interventionResourceId: ({ interventionResourceId }) => interventionResourceId,
        woundConditionResourceId: ({ interventionResourceId }) => wounds.get(interventionResourceId),
      });
      return latest(call, call.param('set'), found);
    },
  },
  {
    method: 'GET',
    path: PATH,
    right: 'OBSERVATION READ',
    answer: call => {
      // A filter that is absent or empty lets everything through; when both are given, an
      // observation has to satisfy both.
      const [visit, category] = [call.queryText('visitResourceId'), call.queryText('category')];
      return call.paged(
        newestFirst(
          call
            .all(OBSERVATIONS)
            .filter(each => (!visit || each.visitResourceId === visit) && (!category || each.category === category)),
        ),
      );
    },
  },
  {
    method: 'GET',
    path: `${PATH}/observationSetCodes`,
    right: 'OBSERVATION READ',
    answer: call =>
      call.paged(newestFirst(call.matching(call.all(OBSERVATIONS), { code: ({ code }) => code[0]?.code }))),
  },
  {
    method: 'POST',
    path: `${PATH}/createObservationValues`,
    right: 'OBSERVATION CREATE',
    key: true,
    // New and existing values may be mixed in one list. Of two entries where just the first has an
    // id, the first updates its record and the second creates one.
    answer: call => call.body<Observation[]>(listOf(record({}))).map(sent => saved(call, checked(OBSERVATIONS, sent))),
  },
  {
    method: 'PUT',
    path: `${PATH}/:id/:set`,
    right: 'OBSERVATION UPDATE',
    ifMatch: true,
    answer: call => {
      // The id from the path replaces any id in the body, which also makes sure that `saved` takes
      // its update branch. The `:set` part of the path isn't read.
      const { resourceId } = call.getRecordToChange(OBSERVATIONS, call.param('id'));
      return saved(call, { ...call.getSentRecord(OBSERVATIONS), resourceId });
    },
  },
  ...resourceRoutes({ path: PATH, kind: OBSERVATIONS, remove: { right: 'OBSERVATION DELETE' } }),
];
