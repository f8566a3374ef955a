import { beforeEach, expect, it } from 'vitest';
import { createSignedInStore } from '#/test/support/signedInStore';
import { setupServer } from '#/test/support/setupServer';
import { setConnection } from '#/data/connection/connectionSlice';
import { WO_TOE_COM, WO_TOE_EEN } from '#/foundation/records/InterventionConcept';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { i18n } from '#/localisation/i18n';
import { loadObservationTemplates } from './observationTemplatesAsyncThunks';
import { selectHasSyncedToday as selectHasTemplatesOfToday } from './observationTemplatesSelectors';
import { loadAdditionalWoundCareInterventions, loadInterventions, loadReferenceData } from './referenceDataAsyncThunks';
import { selectHasSyncedToday, selectInterventionConceptError } from './referenceDataSelectors';

type Store = Awaited<ReturnType<typeof createSignedInStore>>;

const server = setupServer();

beforeEach(() => i18n.changeLanguage('nl'));

const fail = (path: string, fault = {}) => server.disturb({ path, status: 500, ...fault });

async function loadAll({ dispatch }: Pick<Store, 'dispatch'>) {
  await dispatch(loadReferenceData());
  await dispatch(loadObservationTemplates());
  await dispatch(loadInterventions());
  await dispatch(loadAdditionalWoundCareInterventions());
}

/** What the server is asked for meanwhile, as the last parts of the addresses. */
async function askedDuring(work: () => Promise<unknown>): Promise<string[]> {
  const before = (await server.readRequests()).length;
  await work();
  return (await server.readRequests(before)).map(({ path }) => path.replace('/api/referenceData/', ''));
}

it('loads everything once a day, and again when the nurse changes her language', async () => {
  const store = await createSignedInStore(server.url);
  expect(selectHasSyncedToday(store.getState())).toBe(false);

  const asked = await askedDuring(() => loadAll(store));
  const bodySites = asked.filter(path => path.startsWith('valueSets/mv-body-site'));
  expect(bodySites).toEqual([1, 2].map(page => `valueSets/mv-body-site/expansion?filter=&page=${page}&size=50`));
  expect(asked).toContain('interventions?scope=ALL&searchKey=');
  expect(selectHasSyncedToday(store.getState())).toBe(true);
  expect(selectHasTemplatesOfToday(store.getState())).toBe(true);
  const { referenceData } = store.getState();
  expect(referenceData.bodySites.data.length).toBeGreaterThan(50);
  expect(referenceData.countries.data[0]).toEqual({ code: 'be', description: 'België' });
  const { ALL, ON_PLAN_VISIT_MOBILE } = referenceData.interventionCodes.data;
  expect(ALL?.map(({ code }) => code)).toContain(WO_TOE_EEN);
  expect(ON_PLAN_VISIT_MOBILE?.map(({ code }) => code)).not.toContain(WO_TOE_EEN);

  expect(await askedDuring(() => loadAll(store))).toEqual([]);

  await i18n.changeLanguage('fr');
  expect(await askedDuring(() => loadAll(store))).toHaveLength(asked.length);
  const french = store.getState().referenceData;
  expect(french.countries.data[0]?.description).toBe('Belgique');
  expect(french.interventionCodes.data.ON_PLAN_VISIT_MOBILE?.[0]?.description).toBe('Toilette');
  expect(french.additionalInterventionCodes.data[WO_TOE_EEN]?.description).toMatch(/^Surveillance/);
});

it('stores no texts under a language that was chosen after they were asked for', async () => {
  const store = await createSignedInStore(server.url);
  await server.disturb({ path: 'scope=ALL', hold: true });
  const loading = store.dispatch(loadInterventions());
  await server.untilHit();
  await i18n.changeLanguage('fr');
  await server.endFaults();
  await loading;
  const { language, data } = store.getState().referenceData.interventionCodes;
  expect([language, data.ALL?.[0]?.description]).toEqual(['fr', 'Toilette']);
});

it('keeps a stored list whose load fails, goes on with the others and asks again the next time', async () => {
  const store = await createSignedInStore(server.url);
  await fail('codeSystems/relationship');
  await fail('mv-body-site.*page=2');
  await fail('interventions\\?');
  await loadAll(store);
  const { relationships, bodySites, interventionCodes, objectives } = store.getState().referenceData;
  expect([relationships, bodySites, interventionCodes.data]).toEqual([{ data: [] }, { data: [] }, {}]);
  expect(objectives.data).not.toHaveLength(0);
  expect(selectInterventionConceptError(store.getState())).toMatchObject({ status: 500 });

  const asked = await askedDuring(() => loadAll(store));
  expect(asked.map(path => path.split('?')[0])).toEqual([
    'codeSystems/relationship/concepts',
    'valueSets/mv-body-site/expansion',
    'valueSets/mv-body-site/expansion',
    'interventions',
  ]);
  expect(selectInterventionConceptError(store.getState())).toBeUndefined();
  expect(selectHasSyncedToday(store.getState())).toBe(true);
});

it('asks again for a supervision code that failed, and leaves the day of the other alone', async () => {
  const yesterday = DateFormatter.formatToInternationalDate(DateUtil.getPreviousDay(new Date()));
  const filled = await createSignedInStore(server.url);
  await loadAll(filled);
  const { referenceData } = filled.getState();
  const { additionalInterventionCodes } = referenceData;
  const store = await createSignedInStore(server.url, 'MVE', {
    referenceData: {
      ...referenceData,
      additionalInterventionCodes: { ...additionalInterventionCodes, lastSyncDate: yesterday },
    },
  });
  const load = () => store.dispatch(loadAdditionalWoundCareInterventions());

  await fail(WO_TOE_COM, { times: 2 });
  await load();
  expect(await askedDuring(load)).toEqual([`interventions/${WO_TOE_COM}`]);
  // Nothing came, and still the codes are there and count as synchronised today.
  expect(store.getState().referenceData.additionalInterventionCodes.data).toEqual(additionalInterventionCodes.data);
  expect(selectHasSyncedToday(store.getState())).toBe(true);

  expect(await askedDuring(load)).toEqual([`interventions/${WO_TOE_COM}`]);
  expect(await askedDuring(load)).toEqual([]);
});

it('keeps the rows of a form whose template fails, and asks for both again', async () => {
  const store = await createSignedInStore(server.url);
  await loadAll(store);
  const { woundEvaluationTemplates } = store.getState().observationTemplates;
  expect(woundEvaluationTemplates).not.toHaveLength(0);

  await i18n.changeLanguage('fr');
  await fail('observationSetTemplate/WOUND');
  await store.dispatch(loadObservationTemplates());
  expect(store.getState().observationTemplates).toMatchObject({ woundEvaluationTemplates, language: 'fr' });
  expect(selectHasTemplatesOfToday(store.getState())).toBe(true);

  const again = await askedDuring(() => store.dispatch(loadObservationTemplates()));
  expect(again).toEqual(['observationSetTemplate/BASIC', 'observationSetTemplate/WOUND']);
  expect(store.getState().observationTemplates.woundEvaluationTemplates).not.toEqual(woundEvaluationTemplates);
});

it('tells the form when no template could be had, but not that the nurse is offline', async () => {
  const store = await createSignedInStore(server.url);
  await fail('observationSetTemplate', { times: 2 });
  const before = store.getState().observationTemplates;
  expect(loadObservationTemplates.rejected.match(await store.dispatch(loadObservationTemplates()))).toBe(true);
  store.dispatch(setConnection(false));
  expect(loadObservationTemplates.fulfilled.match(await store.dispatch(loadObservationTemplates()))).toBe(true);
  expect(store.getState().observationTemplates).toBe(before);
});
