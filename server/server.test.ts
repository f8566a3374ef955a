/*
 * Tests the practice server over real HTTP and WebSocket connections, from sign-in to start-up
 * failures. One server, set up for the whole file, answers them, and a client signed in anew
 * before each test sends most requests. Many tests look at two records besides the answer: the
 * ledger, which shows what was really changed, and the list of requests, which shows what arrived
 * and how it was answered. Tests that count entries rely on starting with an empty ledger. Faults
 * and tenant settings are changed through the server's control calls in the middle of a test.
 */
import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { request } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import WebSocket from 'ws';

import type { RelatedPerson } from '../App/foundation/records/ContactPerson.ts';
import { setupServer } from '../test/support/setupServer.ts';
import { seedId } from './seed/numbers.ts';
import { PASSWORD } from './seed/people.ts';
import { startServer } from './server.ts';
import { requestTokens, signInTokens, TestClient } from './TestClient.ts';

const MARIA = seedId('patient/902');
const RELATED_PERSONS = `/api/patient/${MARIA}/relatedPerson`;
/**
 * Has no resourceId, so the server has to give one. The version 0 in it becomes 1 once the record
 * is stored.
 */
const DAUGHTER = {
  resourceType: 'RELATEDPERSON',
  type: 'family',
  version: 0,
  firstName: 'An',
  patientResourceId: MARIA,
};

/**
 * Makes the id certain for the type checker, as the tests build paths from it.
 */
type Stored = RelatedPerson & { resourceId: string };

/**
 * Made while the file loads, because setupServer needs the path before any hook has run.
 */
const webRoot = mkdtempSync(join(tmpdir(), 'visitra-web-'));
// startServer refuses a folder without a web app, so this hook stands above the call of
// setupServer.
beforeAll(() => {
  // The unclosed head is enough: the server puts its meta element right behind "<head>", and the
  // tests compare the whole text.
  writeFileSync(join(webRoot, 'index.html'), '<head>the app');
  writeFileSync(join(webRoot, 'reader.wasm'), 'wasm');
  // Lies beside the folder, not in it, for the test that asks for a path leading out.
  writeFileSync(`${webRoot}-secret.txt`, 'outside');
});
// The second removal is needed because the text file isn't part of the folder.
afterAll(() => {
  rmSync(webRoot, { recursive: true });
  rmSync(`${webRoot}-secret.txt`);
});

const server = setupServer({ webRoot });
let marijke: TestClient;

// A test may revoke or use up what it likes, as the next one gets tokens of its own.
beforeEach(async () => {
  marijke = await TestClient.signIn(server.url);
});

describe('sign-in', () => {
  it('gives tokens by name and password, refreshes with the same refresh token, and revokes each', async () => {
    // The name goes in without capitals and has to be recognised all the same.
    const { body: tokens } = await signInTokens(server.url, { name: 'marijke verhelst', password: PASSWORD });
    expect(tokens).toMatchObject({ token_type: 'Bearer', scope: 'offline_access' });
    expect(tokens.expires_in).toBeGreaterThan(3590);

    // Used three times below. That works because a refresh gives back the same refresh token and
    // not a new one.
    const refresh = { grant_type: 'refresh_token', refresh_token: tokens.refresh_token ?? '' };
    const { body: refreshed } = await requestTokens(server.url, refresh);
    expect(refreshed.refresh_token).toBe(tokens.refresh_token);
    expect(refreshed.access_token).not.toBe(tokens.access_token);
    const client = new TestClient(server.url, refreshed.access_token ?? '');
    expect((await client.send('/api/user/me')).status).toBe(200);

    // The status of the answer wouldn't show that a token has stopped working, so each call is
    // followed by a request that tries it.
    const revoke = async (token = '') => {
      const body = new URLSearchParams({ token, client_id: 'll_nkaagad' });
      expect((await fetch(`${server.url}/oauth/revoke`, { method: 'POST', body })).status).toBe(200);
    };
    await revoke(refreshed.access_token);
    expect((await client.send('/api/user/me')).status).toBe(401);
    // Revoking an access token leaves the refresh token alone, so this still gives a new one.
    const { body: last } = await requestTokens(server.url, refresh);
    await revoke(tokens.refresh_token);
    // This access token was never revoked itself: it ends together with the refresh token it came
    // from.
    expect((await new TestClient(server.url, last.access_token ?? '').send('/api/user/me')).status).toBe(401);
    expect(await requestTokens(server.url, refresh)).toMatchObject({ status: 400, body: { error: 'invalid_grant' } });
  });

  it('says it when name and password do not go together', async () => {
    const attempt = signInTokens(server.url, { name: 'Marijke Verhelst', password: 'wrong' });
    await expect(attempt).rejects.toThrow('horen niet bij elkaar');
  });

  // The two refusals differ in where they go. An address that isn't the app's own gets a plain
  // 400, as nothing may be sent there; with a good address the error travels back to it in the
  // Location header.
  it.each([
    ['another address', { redirect_uri: 'https://elsewhere.example/' }, 400, ''],
    ['a request without PKCE', { code_challenge: '' }, 302, 'error=invalid_request'],
  ])('refuses %s', async (_, change, status, location) => {
    const query = new URLSearchParams({
      client_id: 'll_nkaagad',
      redirect_uri: `${server.url}/`,
      response_type: 'code',
      state: 's',
      code_challenge: 'c'.repeat(43),
      code_challenge_method: 'S256',
    });
    // Without "manual", fetch would follow the redirect, and its status and location would be
    // lost.
    const open = (params: URLSearchParams) =>
      fetch(`${server.url}/oauth/authorize?${params}`, { redirect: 'manual', headers: { 'Accept-Language': 'fr-BE' } });
    // The unchanged query has to work first. Only then does the refusal below come from the one
    // parameter that is changed.
    expect(await (await open(query)).text()).toContain('Qui êtes-vous');
    Object.entries(change).forEach(([name, value]) => query.set(name, value));
    const response = await open(query);
    expect(response.status).toBe(status);
    expect(response.headers.get('location') ?? '').toContain(location);
  });
});

describe('writes', () => {
  it('carries out a change once, however often its key arrives', async () => {
    const key = randomUUID();
    const first = await marijke.send<Stored>(RELATED_PERSONS, { method: 'POST', body: DAUGHTER, key });
    expect(first).toMatchObject({ status: 200, body: { version: 1, firstName: 'An' } });
    // Equal to the first answer as a whole, with the same id and still version 1, although the
    // request was sent twice.
    expect(await marijke.send(RELATED_PERSONS, { method: 'POST', body: DAUGHTER, key })).toEqual(first);
    expect(await marijke.read<Stored[]>(RELATED_PERSONS)).toHaveLength(1);

    const path = `${RELATED_PERSONS}/${first.body.resourceId}`;
    // A key belongs to the request it first came with. Under another method and path it is neither
    // carried out nor answered with the old result.
    const elsewhere = await marijke.send(path, { method: 'PUT', body: DAUGHTER, version: 1, key });
    expect(elsewhere).toMatchObject({ status: 422, body: { code: 'KEY_REUSED' } });

    // Compares the whole ledger, so it also proves that the repeat and the refused PUT left no
    // entry.
    expect(await server.readLedger()).toEqual([
      {
        number: 1,
        time: expect.any(String),
        user: 'MVE',
        method: 'POST',
        path: RELATED_PERSONS,
        key,
        resourceType: 'RELATEDPERSON',
        resourceId: first.body.resourceId,
        version: 1,
      },
    ]);
  });

  it('answers a second creation with the same id with the stored record', async () => {
    // Here the client chooses the id. The calls share no key, so the id alone has to show that the
    // record exists already.
    const body = { ...DAUGHTER, resourceId: randomUUID() };
    await marijke.send(RELATED_PERSONS, { method: 'POST', body });
    const again = await marijke.send(RELATED_PERSONS, { method: 'POST', body: { ...body, firstName: 'Els' } });
    // The second body is dropped, not merged: the name stays "An" and the version 1.
    expect(again.body).toMatchObject({ firstName: 'An', version: 1 });
    // The same id under another patient must not give away or move the record, hence 404 and not
    // the stored one.
    const elsewhere = `/api/patient/${seedId('patient/901')}/relatedPerson`;
    expect((await marijke.send(elsewhere, { method: 'POST', body })).status).toBe(404);
  });

  it('refuses a change of another version than the stored one, and one without a version', async () => {
    const { body } = await marijke.send<Stored>(RELATED_PERSONS, { method: 'POST', body: DAUGHTER });
    const path = `${RELATED_PERSONS}/${body.resourceId}`;
    const change = { method: 'PUT', body: { ...DAUGHTER, firstName: 'Els' } };
    // The version that counts is the one sent beside the body, which still says 0 here. It names
    // the stored version being replaced: 1 goes in, 2 comes out.
    expect((await marijke.send(path, { ...change, version: 1 })).body).toMatchObject({ firstName: 'Els', version: 2 });
    const headers = { 'Accept-Language': 'en-BE' };
    // The same call again now fails, since version 1 has become 2 in the meantime.
    expect(await marijke.send(path, { ...change, version: 1, headers })).toMatchObject({
      status: 409,
      body: { code: 'VERSION_CONFLICT', message: 'Someone else has changed this in the meantime.' },
    });
    // A missing version is an invalid request, not a conflict: without it the server couldn't tell
    // whether the change overwrites someone else's.
    expect((await marijke.send(path, change)).status).toBe(400);
  });
});

describe('strictness', () => {
  // Valid as far as it goes, but without "archived" and "addressList". Rows add these, so that
  // just one thing is wrong in each.
  const patient = { firstName: 'An', lastName: 'Ost', gender: 'female', birthDate: '1950-02-03', photo: false };
  // The date 1950-02-30 has the right shape, so a check by pattern alone would let it through.
  // Other rows have the right kind of value in the wrong container, or leave out a required part.
  it.each([
    [
      'a date that no calendar has',
      'patient',
      { ...patient, birthDate: '1950-02-30', archived: false, addressList: [] },
    ],
    ['a wrong check digit', 'patient', { ...patient, ssin: '38031290243', archived: false, addressList: [] }],
    ['a missing list', 'patient', { ...patient, archived: false }],
    ['a list without its items', 'visit/transfer', [{}]],
    ['a record in place of a list', `patient/${MARIA}/observation/createObservationValues`, {}],
    ['a merge without a visit', 'visit/merge', { visitActionOnMerge: 'PLAN', mergeableVisitResourceId: MARIA }],
    [
      'a state that does not exist',
      `patient/${MARIA}/goal`,
      { lifeCycleStatus: 'DONE', identification: { codeText: 'x' } },
    ],
  ])('refuses %s', async (_, path, body) => {
    const answer = await marijke.send(`/api/${path}`, { method: 'POST', body });
    expect(answer).toMatchObject({ status: 400, body: { code: 'INVALID' } });
    // A refusal has to come before anything is written, so the ledger stays empty.
    expect(await server.readLedger()).toEqual([]);
  });

  it('refuses an idempotency key that is no UUID, and version 1 of a call that has a version 2', async () => {
    expect((await marijke.send(RELATED_PERSONS, { method: 'POST', body: DAUGHTER, key: '1' })).status).toBe(400);
    const journal = `/api/patient/${MARIA}/record`;
    expect((await marijke.send(journal, { headers: { 'X-API-Version': '1' } })).status).toBe(400);
  });

  it("gives no right to change an archived patient's file while rights are checked for each patient", async () => {
    const archived = seedId('patient/913');
    const rightsFor = (id: string) => marijke.read<string[]>(`/api/user/me/permissions?patientResourceId=${id}`);
    expect(await rightsFor(archived)).toContain('PATIENT_NOTE_CREATE');
    // Until this flag is set, rights are the same for each patient, archived or not. The lines
    // before and after it ask the same question to show the difference.
    await server.control('PUT', 'tenant', { featureFlags: ['nurse.voruvezoz.check'] });
    expect(await rightsFor(MARIA)).toContain('PATIENT_NOTE_CREATE');
    // Reading stays allowed; only the right to create goes.
    expect(await rightsFor(archived)).toContain('PATIENT_NOTE_READ');
    expect(await rightsFor(archived)).not.toContain('PATIENT_NOTE_CREATE');
    const note = { content: 'Te laat', confidentiality: 'C6' };
    // The list of rights merely informs the app. The write itself has to be refused as well.
    const written = await marijke.send(`/api/patient/${archived}/patientNote`, { method: 'POST', body: note });
    expect(written.status).toBe(403);
    expect((await marijke.send('/api/user/me/permissions?patientResourceId=nobody')).status).toBe(404);
  });
});

it('compresses long answers for those who ask', async () => {
  const { body: tokens } = await signInTokens(server.url, { user: 'MVE' });
  // Both calls name an encoding, because fetch would otherwise send one of its own choice and the
  // plain answer might be compressed too.
  const ask = (encoding: string) =>
    fetch(`${server.url}/api/sync`, {
      headers: { Authorization: `Bearer ${tokens.access_token}`, 'Accept-Encoding': encoding },
    });
  const [plain, compressed] = [await ask('identity'), await ask('gzip, deflate')];
  expect(plain.headers.get('content-encoding')).toBeNull();
  expect(compressed.headers.get('content-encoding')).toBe('gzip');
  // fetch unpacks the answer itself, so the texts can be compared directly, while the header still
  // tells how it travelled.
  expect(await compressed.text()).toBe(await plain.text());
});

describe('faults', () => {
  it('acts and loses the answer; the repeat gets the first answer', async () => {
    // With "acts" the change is carried out although the connection then breaks, as when a network
    // fails on the way back.
    await server.disturb({ path: '/relatedPerson', method: 'POST', acts: true, drop: true });
    const write = { method: 'POST', body: DAUGHTER, key: randomUUID() };
    await expect(marijke.send(RELATED_PERSONS, write)).rejects.toThrow('fetch failed');
    // Sends the same object with the same key, so the server can answer from what it did before.
    // One ledger entry remains.
    expect(await marijke.send(RELATED_PERSONS, write)).toMatchObject({ status: 200, body: { version: 1 } });
    expect(await server.readLedger()).toHaveLength(1);

    // The control calls made in between aren't listed, so the last two rows are the two writes.
    const [lost, repeated] = (await server.readRequests()).slice(-2);
    expect(lost).toMatchObject({ fault: 1, body: DAUGHTER });
    // The row gets its status only when an answer goes out, so a lost one has none.
    expect(lost).not.toHaveProperty('status');
    expect(repeated).toMatchObject({ status: 200, repeated: true });
  });

  it('can let requests pass first, and then fail a given number of times', async () => {
    // Of the four attempts, the first is skipped, the second and third fail, and the fourth finds
    // the fault used up. It then repeats the first answer, as the key is the same.
    await server.disturb({ path: '/relatedPerson', skip: 1, times: 2, status: 503 });
    const key = randomUUID();
    const statuses = [];
    for (let attempt = 0; attempt < 4; attempt += 1) {
      statuses.push((await marijke.send(RELATED_PERSONS, { method: 'POST', body: DAUGHTER, key })).status);
    }
    expect(statuses).toEqual([200, 503, 503, 200]);
    expect(await server.readLedger()).toHaveLength(1);
  });

  it('breaks the connection before acting, and keeps an answer back after it', async () => {
    await server.disturb({ path: '/relatedPerson', drop: true });
    await expect(marijke.send(RELATED_PERSONS, { method: 'POST', body: DAUGHTER })).rejects.toThrow('fetch failed');
    expect(await server.readLedger()).toHaveLength(0);

    await server.disturb({ path: '/relatedPerson', hold: true });
    let isAnswered = false;
    // Not awaited, since it can't finish before the faults end. The flag tells whether it has.
    const answer = marijke.send(RELATED_PERSONS, { method: 'POST', body: DAUGHTER }).finally(() => {
      isAnswered = true;
    });
    // Waits until the change is in the ledger. Only from then on does the missing answer show that
    // it is held back and not just slow.
    await expect.poll(() => server.readLedger()).toHaveLength(1);
    expect(isAnswered).toBe(false);
    await server.endFaults();
    expect((await answer).status).toBe(200);
  });
});

describe('what the app loads at the start', () => {
  it('shows each person a profile and rights', async () => {
    const greet = await TestClient.signIn(server.url, 'GST');
    expect((await greet.send('/api/user/profile')).body).toMatchObject({ clientApplicationAccess: ['WEB'] });
    const fatima = await TestClient.signIn(server.url, 'FEA');
    const { body: rights } = await fatima.send('/api/user/me/permissions');
    expect(rights).toContain('VISIT_EXECUTE');
    expect(rights).not.toContain('VISIT_MERGE');
  });

  it('fills every reference list, in the language asked for', async () => {
    const headers = { 'Accept-Language': 'fr-BE' };
    const ask = async <Body>(path: string) =>
      (await marijke.send<Body>(`/api/referenceData/${path}`, { headers })).body;
    for (const name of ['relationship', 'speciality', 'country', 'zipCity', 'encounter-status-reason', 'nationality']) {
      // An empty list fails here too, as at least one entry must have both texts.
      expect(await ask<object[]>(`codeSystems/${name}/concepts`)).toContainEqual(
        expect.objectContaining({ code: expect.any(String), description: expect.any(String) }),
      );
    }
    // Pages count from 1: of 53 entries the first page holds 50, which leaves 3 for this one.
    const sites = await ask('valueSets/mv-body-site/expansion?filter=&page=2&size=50');
    expect(sites).toMatchObject({ page: { hasMore: false, totalCount: 53, content: { length: 3 } } });
    // The slash belongs to the code, so it's sent as %2F; a plain one would make another path.
    expect(await ask('interventions/GLYC%2F1')).toMatchObject({ description: 'Mesure de la glycémie' });
    // Typed without the accent, the word still has to find "glycémie".
    expect(await ask('interventions?scope=ALL&searchKey=glycemie')).toHaveLength(1);
    expect(await ask('observationSetTemplate/WOUND')).toMatchObject({ entries: { length: 6 } });
    // Plain objects inherit a property of this name, so a bare lookup would find something where
    // there is no list.
    expect((await marijke.send('/api/referenceData/codeSystems/constructor/concepts')).status).toBe(404);
  });

  it('pushes a change of the tenant to the apps that listen', async () => {
    const { body: tokens } = await signInTokens(server.url, { user: 'MVE' });
    const socket = new WebSocket(`${server.url.replace('http', 'ws')}/ws`, ['v12.stomp']);
    const frames: string[] = [];
    // Listens before the connection opens, so that no frame is missed.
    socket.on('message', data => frames.push(data.toString()));
    await new Promise(resolve => socket.once('open', resolve));
    expect(socket.protocol).toBe('v12.stomp');
    // This frame is binary and ends with a NUL; the next is text without one. The server has to
    // understand both.
    socket.send(Buffer.from(`CONNECT\nAuthorization:Bearer ${tokens.access_token}\n\n\0`));
    await expect.poll(() => frames[0]).toMatch(/^CONNECTED\n/);
    socket.send('SUBSCRIBE\nid:sub-0\ndestination:/user/topic/tenantInfo\n\n');
    // Nothing confirms a subscription, and a change made before it is in place reaches no one. So
    // the change is repeated in each round until a second frame has come.
    await expect
      .poll(async () => {
        await server.control('PUT', 'tenant', { featureFlags: ['visitra.reminder'] });
        return frames[1];
      })
      .toMatch(
        /^MESSAGE\n[^]*subscription:sub-0\n[^]*\n\n\{"featureFlags":\["visitra.reminder"\],"operationMode":"OPERATIONAL"\}\0$/,
      );
    socket.close();
  });
});

describe('the web app', () => {
  /** Names the start of its back end. */
  const theApp: unknown = expect.stringMatching(/^<head><meta name="back-end" content="\d{13}">the app$/);
  // A path without a file behind it gets the page, as the app finds its own way from there. A
  // missing script gets 404 and not the page, and an unknown API path gets JSON.
  it.each([
    ['/', 200, theApp, 'text/html; charset=utf-8'],
    ['/index.html', 200, theApp, 'text/html; charset=utf-8'],
    ['/patient/12', 200, theApp, 'text/html; charset=utf-8'],
    ['/reader.wasm', 200, 'wasm', 'application/wasm'],
    ['/missing.js', 404, 'There is no such file.', 'text/plain; charset=utf-8'],
    ['/api/unknown', 404, expect.stringContaining('NOT_FOUND'), 'application/json; charset=utf-8'],
  ])('answers %s', async (path, status, text, type) => {
    const response = await fetch(server.url + path);
    expect([response.status, await response.text(), response.headers.get('content-type')]).toEqual([
      status,
      text,
      type,
    ]);
    // As on other back ends, keeping answers out of caches is up to the app, but for the page that names its back end.
    expect(response.headers.get('cache-control')).toBe(text === theApp ? 'no-store' : null);
  });

  it('sends nothing from outside its folder', async () => {
    const name = webRoot.split('/').pop();
    // The slash is encoded because fetch would resolve a plain "../" before sending.
    const response = await fetch(`${server.url}/..%2F${name}-secret.txt`);
    expect(await response.text()).not.toContain('outside');
  });
});

// Host is checked as well as Origin, because any website can let its name point to this machine,
// and its pages then count as the same origin. An IP address can't be redirected like that, so the
// emulator's is accepted.
it.each([
  [403, 'another website', { Origin: 'https://elsewhere.example' }],
  [403, 'a website whose name leads to this machine', { Host: 'elsewhere.example:8080' }],
  [403, 'a page that hides its address', { Origin: 'null' }],
  [204, 'the app with live reload', { Origin: 'http://localhost:8081' }],
  [204, 'a browser on an emulator', { Host: '10.0.2.2:8080', Origin: 'http://10.0.2.2:8080' }],
])('answers %i to %s', async (status, _, headers) => {
  // `fetch` would replace the host.
  const [{ statusCode }] = await once(
    request(`${server.url}/control/reset`, { method: 'POST', headers }).end(),
    'response',
  );
  expect(statusCode).toBe(status);
});

it('tells in one sentence why it cannot start', async () => {
  // The server under test holds this port already, so a second one can't have it.
  const port = Number(new URL(server.url).port);
  await expect(startServer({ port })).rejects.toThrow(`Port ${port} is taken`);
  // Port 0 rules out a taken port as the reason.
  await expect(startServer({ port: 0, webRoot: '/nowhere' })).rejects.toThrow('There is no web app in /nowhere');
});
