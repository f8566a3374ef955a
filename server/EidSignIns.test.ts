/*
 * Tests card sign-in over HTTP against a running server. The first test follows one token all the
 * way: it is exchanged for a ticket, the ticket for a code, the code for an access token, and that
 * for the nurse's own record. The second posts tokens with one flaw each, or plain garbage, and
 * expects status 400 for all of them.
 */
import { createHash, generateKeyPairSync, sign } from 'node:crypto';

import { beforeAll, expect, it } from 'vitest';

import { CertificateUtil } from '../App/foundation/util/CertificateUtil';
import { setupServer } from '../test/support/setupServer.ts';
import { CARD_ISSUERS, EID_CARDS } from './seed/eid/cards.ts';
import { issueCertificate } from './seed/eid/issueCertificate.ts';
import { signDigest } from './seed/eid/signDigest.ts';
import { requestTokens, TestClient } from './TestClient.ts';

const PIETER = EID_CARDS.find(({ user }) => user === 'PNO')!;
/**
 * The issuers' certificates are shared by the cards; only the card's own certificate is added for
 * each holder.
 */
const CHAIN = { ...CARD_ISSUERS, authenticationCertificate: PIETER.authenticationCertificate };
/**
 * 43 characters is the shortest code verifier that PKCE allows.
 */
const VERIFIER = 'v'.repeat(43);

const server = setupServer();
let address: string;

beforeAll(() => {
  address = `${server.url}/oauth/authorize/eid/token`;
});

/** Cards sign a digest, not the text. */
const cardSignature = (text: string, key: (typeof PIETER)['key']) =>
  signDigest(createHash('sha256').update(text).digest('base64'), key).replace(/=+$/, '');

const post = (token: string) =>
  fetch(address, { method: 'POST', headers: { 'Content-Type': 'text/plain' }, body: token });

it('signs a nurse in with her card, once for each token', async () => {
  const { base64 } = CertificateUtil.generateToken(CHAIN, address);
  const token = `${base64}.${cardSignature(base64, PIETER.key)}`;
  const accepted = await post(token);
  expect(accepted.status).toBe(200);
  // The signature still holds the second time; the token is refused because its `jti` was recorded
  // at the first.
  expect((await post(token)).status).toBe(400);

  const next = new URL(accepted.headers.get('location') ?? '');
  const query = {
    client_id: 'll_nkaagad',
    redirect_uri: `${server.url}/`,
    response_type: 'code',
    state: 's',
    code_challenge: createHash('sha256').update(VERIFIER).digest('base64url'),
    code_challenge_method: 'S256',
  };
  // `set` adds to the address from the `Location` header and keeps what it already carries, so the
  // ticket travels along.
  Object.entries(query).forEach(([name, value]) => next.searchParams.set(name, value));
  // Redirects aren't followed, because the code has to be read from the `Location` header.
  const authorize = () => fetch(next, { redirect: 'manual' });
  const code = new URL((await authorize()).headers.get('location') ?? '').searchParams.get('code') ?? '';
  const { body } = await requestTokens(server.url, {
    grant_type: 'authorization_code',
    code,
    redirect_uri: `${server.url}/`,
    code_verifier: VERIFIER,
  });
  const { body: user } = await new TestClient(server.url, body.access_token ?? '').send('/api/user/me');
  expect(user).toMatchObject({ danteroPersonId: 'wilgenhof-pno' });
  // The ticket is used up, so the address shows the sign-in page.
  expect((await authorize()).status).toBe(200);
});

it('refuses cards and tokens that prove nothing', async () => {
  const { base64 } = CertificateUtil.generateToken(CHAIN, address);
  const marijke = EID_CARDS.find(({ user }) => user === 'MVE')!;
  const elsewhere = CertificateUtil.generateToken(CHAIN, 'https://elsewhere.example/').base64;

  // Bears the root's name but has a fresh key, so a check by name alone would let it through.
  const forger = {
    subject: { CN: 'Visitra Development Root' },
    ...generateKeyPairSync('rsa', { modulusLength: 2048 }),
  };
  const own = issueCertificate({ CN: 'Forged', SERIALNUMBER: '90080990592' }, forger.publicKey, forger, false);
  const root = issueCertificate(forger.subject, forger.publicKey, forger, true);
  // Signs with the key that belongs to the forged certificate. The signature itself is therefore
  // right, and only the check of the chain can refuse these tokens.
  const signForged = (certificates: Parameters<typeof CertificateUtil.generateToken>[0]) => {
    const text = CertificateUtil.generateToken(certificates, address).base64;
    return `${text}.${sign('sha256', Buffer.from(text), forger.privateKey).toString('base64')}`;
  };

  // The token for another address is properly signed and fails only on its `aud`. In the last
  // forged one the issuers are real, but the authority's key doesn't verify the card's
  // certificate.
  const tokens = {
    'signed by another card': `${base64}.${cardSignature(base64, marijke.key)}`,
    'for another address': `${elsewhere}.${cardSignature(elsewhere, PIETER.key)}`,
    'from a root of their own': signForged({
      authenticationCertificate: own,
      caCertificate: root,
      rootCaCertificate: root,
    }),
    'under our root, by name only': signForged({ ...CARD_ISSUERS, authenticationCertificate: own }),
    garbage: 'a.b.c',
  };
  const answers = await Promise.all(
    Object.entries(tokens).map(async ([name, token]) => [name, (await post(token)).status]),
  );
  // Names are compared together with statuses, so that a failure shows which token got through.
  expect(answers).toEqual(Object.keys(tokens).map(name => [name, 400]));
});
