/*
 * Checks the daily loading of lists, interventions, supervision codes and templates against a
 * simulated server and phone. The tests dispatch the thunks, look at the requests that this
 * causes, and compare the stored state. Faults are set on the server before a load, and a further
 * load then shows what the app still considers missing.
 */
import { beforeEach, expect, it } from 'vitest';
import { setupPhone } from '#/test/support/setupPhone';
import { setConnection } from '#/core/connection/connectionSlice';
import { WO_TOE_COM, WO_TOE_EEN } from '#/foundation/records/InterventionConcept';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import type { RootState } from '#/core/store/RootState';
import { DateUtil } from '#/foundation/util/DateUtil';
import { i18n } from '#/localisation/i18n';
import { loadObservationTemplates } from './observationTemplatesAsyncThunks';
import { selectAreTemplatesStored } from './observationTemplatesSelectors';
import { loadAdditionalWoundCareInterventions, loadInterventions, loadReferenceData } from './referenceDataAsyncThunks';
import { selectAreListsStored, selectInterventionConceptError } from './referenceDataSelectors';

const { server, phone } = setupPhone({ isLocked: true });

// The language is shared by the tests, and several leave it at French.
beforeEach(() => i18n.changeLanguage('nl'));

/**
 * `path` is a pattern. Fields of `fault` win over the status 500, so a case can also send a wrong
 * body with status 200.
 */
const fail = (path: string, fault = {}) => server.disturb({ path, status: 500, ...fault });

/**
 * One after the other, so that the requests come in an order the tests can compare.
 */
async function loadAll() {
  await phone.dispatch(loadReferenceData());
  await phone.dispatch(loadObservationTemplates());
  await phone.dispatch(loadInterventions());
  await phone.dispatch(loadAdditionalWoundCareInterventions());
}

/** What the server is asked for meanwhile, as the last parts of the addresses. */
async function askedDuring(work: () => Promise<unknown>): Promise<string[]> {
  const before = (await server.readRequests()).length;
  await work();
  return (await server.readRequests(before)).map(({ path }) => path.replace('/api/referenceData/', ''));
}

it('loads everything once a day, and again when the nurse changes her language', async () => {
  expect(selectAreListsStored(phone.state)).toBe(false);

  const asked = await askedDuring(() => loadAll());
  const bodySites = asked.filter(path => path.startsWith('valueSets/mv-body-site'));
  // There are more than 50 body sites, so one page of 50 is not enough and page 2 must follow.
  expect(bodySites).toEqual([1, 2].map(page => `valueSets/mv-body-site/expansion?filter=&page=${page}&size=50`));
  expect(asked).toContain('interventions?scope=ALL&searchKey=');
  expect(selectAreListsStored(phone.state)).toBe(true);
  expect(selectAreTemplatesStored(phone.state)).toBe(true);
  const { referenceData } = phone.state;
  expect(referenceData.bodySites.data.length).toBeGreaterThan(50);
  expect(referenceData.countries.data[0]).toEqual({ code: 'be', description: 'België' });
  const { ALL, ON_PLAN_VISIT_MOBILE } = referenceData.interventionCodes.data;
  expect(ALL?.map(({ code }) => code)).toContain(WO_TOE_EEN);
  expect(ON_PLAN_VISIT_MOBILE?.map(({ code }) => code)).not.toContain(WO_TOE_EEN);

  expect(await askedDuring(() => loadAll())).toEqual([]);

  await i18n.changeLanguage('fr');
  // With another language, each copy is outdated despite its date, so the number of requests is
  // that of the first load.
  expect(await askedDuring(() => loadAll())).toHaveLength(asked.length);
  const french = phone.state.referenceData;
  expect(french.countries.data[0]?.description).toBe('Belgique');
  expect(french.interventionCodes.data.ON_PLAN_VISIT_MOBILE?.[0]?.description).toBe('Toilette');
  expect(french.additionalInterventionCodes.data[WO_TOE_EEN]?.description).toMatch(/^Surveillance/);
});

it('loads the texts again when the nurse changes her language while they are loading', async () => {
  // The answer is held back until the language has changed. Without `untilHit`, the change could
  // come before the request, and the load would simply run in French.
  await server.disturb({ path: 'scope=ALL', hold: true });
  const loading = phone.dispatch(loadInterventions());
  await server.untilHit();
  await i18n.changeLanguage('fr');
  await server.endFaults();
  await loading;
  const { language, data } = phone.state.referenceData.interventionCodes;
  expect([language, data.ALL?.[0]?.description]).toEqual(['fr', 'Toilette']);
});

it('loads the other lists when some fail, and requests only the failed ones the next time', async () => {
  await fail('codeSystems/relationship');
  // Only the second page fails, yet the first is not stored either: a partial list would look
  // complete.
  await fail('mv-body-site.*page=2');
  // The question mark limits the fault to the list; the address of a single code has none.
  await fail('interventions\\?');
  // A successful status with an object in place of a list must count as a failure too.
  await fail('codeSystems/country', { status: 200, body: { message: 'maintenance' } });
  await loadAll();
  const { relationships, bodySites, countries, interventionCodes, objectives } = phone.state.referenceData;
  expect([relationships, bodySites, countries]).toEqual(Array(3).fill({ data: [] }));
  expect(interventionCodes.data).toEqual({});
  expect(objectives.data).not.toHaveLength(0);
  expect(selectInterventionConceptError(phone.state)).toMatchObject({ status: 500 });

  const asked = await askedDuring(() => loadAll());
  // The body sites appear twice because both pages are requested again, the one that had arrived
  // included.
  expect(asked.map(path => path.split('?')[0])).toEqual([
    'codeSystems/relationship/concepts',
    'codeSystems/country/concepts',
    'valueSets/mv-body-site/expansion',
    'valueSets/mv-body-site/expansion',
    'interventions',
  ]);
  expect(selectInterventionConceptError(phone.state)).toBeUndefined();
  expect(selectAreListsStored(phone.state)).toBe(true);
});

it('keeps the stored supervision codes when one fails to load, and requests only that one again', async () => {
  const yesterday = DateFormatter.formatToInternationalDate(DateUtil.getPreviousDay(new Date()));
  await loadAll();
  const { additionalInterventionCodes } = phone.state.referenceData;
  // The app must have finished writing before it is stopped, since the test goes on from what is
  // on the disk.
  await phone.whenStored();
  phone.kill();
  await phone.rewriteDisk(({ id, value }) => {
    if (id !== 'slice/referenceData') {
      return value;
    }
    const slice = JSON.parse(value) as { value: RootState['referenceData'] };
    // Only this copy is made a day old, so both supervision codes are due at the next load.
    slice.value.additionalInterventionCodes.lastSyncDate = yesterday;
    return JSON.stringify(slice);
  });
  await phone.open();
  phone.dispatch(setConnection(true));
  const load = () => phone.dispatch(loadAdditionalWoundCareInterventions());

  // Two faults cover the first two loads: the first requests both codes, the second only the
  // failed one. The third load gets it, and the fourth has nothing left to ask.
  await fail(WO_TOE_COM, { times: 2 });
  await load();
  expect(await askedDuring(load)).toEqual([`interventions/${WO_TOE_COM}`]);
  // Nothing came, and still the codes are there and count as synchronised today.
  expect(phone.state.referenceData.additionalInterventionCodes.data).toEqual(additionalInterventionCodes.data);
  expect(selectAreListsStored(phone.state)).toBe(true);

  expect(await askedDuring(load)).toEqual([`interventions/${WO_TOE_COM}`]);
  expect(await askedDuring(load)).toEqual([]);
});

it.each([
  ['fails to load', {}],
  ['comes as an empty list', { status: 200, body: [] }],
])('keeps the fields of a form whose template %s, and requests both templates again', async (_, fault) => {
  await loadAll();
  const { woundEvaluationTemplates } = phone.state.observationTemplates;
  expect(woundEvaluationTemplates).not.toHaveLength(0);

  await i18n.changeLanguage('fr');
  await fail('observationSetTemplate/WOUND', fault);
  await phone.dispatch(loadObservationTemplates());
  expect(phone.state.observationTemplates).toMatchObject({ woundEvaluationTemplates, language: 'fr' });
  expect(selectAreTemplatesStored(phone.state)).toBe(true);

  // `incomplete` makes the whole pair due, so the basic set is requested too although it had just
  // arrived.
  const again = await askedDuring(() => phone.dispatch(loadObservationTemplates()));
  expect(again).toEqual(['observationSetTemplate/BASIC', 'observationSetTemplate/WOUND']);
  expect(phone.state.observationTemplates.woundEvaluationTemplates).not.toEqual(woundEvaluationTemplates);
});

it('reports an error when no template could be loaded, but none when the nurse is offline', async () => {
  // One load makes two requests, one for each set, and both have to fail.
  await fail('observationSetTemplate', { times: 2 });
  const before = phone.state.observationTemplates;
  expect(loadObservationTemplates.rejected.match(await phone.dispatch(loadObservationTemplates()))).toBe(true);
  phone.dispatch(setConnection(false));
  expect(loadObservationTemplates.fulfilled.match(await phone.dispatch(loadObservationTemplates()))).toBe(true);
  // `toBe` compares the reference: neither the rejected load nor the skipped one has touched the
  // slice.
  expect(phone.state.observationTemplates).toBe(before);
});
