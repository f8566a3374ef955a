import { createHash } from 'node:crypto';

import { AsnConvert } from '@peculiar/asn1-schema';
import { AlgorithmIdentifier, Certificate } from '@peculiar/asn1-x509';
import { afterEach, expect, test, vi } from 'vitest';

import { CertificateUtil } from './CertificateUtil';

// Self-signed with ECDSA, for an invented nurse with accents in her name.
const CERTIFICATE = [
  'MIICTjCCAfOgAwIBAgIUZm0/qjY6ZnzylgcyWxc+0+GGSbUwCgYIKoZIzj0EAwIwfDELMAkGA1UEBhMCQkUxKzApBgNVBAMMIkjD',
  'qWzDqG5lIFZlcmhlbHN0IChBdXRoZW50aWNhdGlvbikxETAPBgNVBAQMCFZlcmhlbHN0MRcwFQYDVQQqDA5Iw6lsw6huZSBNYXJp',
  'ZTEUMBIGA1UEBRMLODYwNDE3OTAyMzQwHhcNMjYxMjI1MDEzNTU0WhcNMzYxMjIyMDEzNTU0WjB8MQswCQYDVQQGEwJCRTErMCkG',
  'A1UEAwwiSMOpbMOobmUgVmVyaGVsc3QgKEF1dGhlbnRpY2F0aW9uKTERMA8GA1UEBAwIVmVyaGVsc3QxFzAVBgNVBCoMDkjDqWzD',
  'qG5lIE1hcmllMRQwEgYDVQQFEws4NjA0MTc5MDIzNDBZMBMGByqGSM49AgEGCCqGSM49AwEHA0IABK0/BzXdn1G7NmiyM3pj7PO2',
  'kR6y+mWjuCPB0ZP++5m+xVG4/QFr/W84peTk/7qbDn4nNmC0NiZNd4m8prBxHL2jUzBRMB0GA1UdDgQWBBQ5cYmuGPwrISKpas8h',
  'Jhhx3QxMVDAfBgNVHSMEGDAWgBQ5cYmuGPwrISKpas8hJhhx3QxMVDAPBgNVHRMBAf8EBTADAQH/MAoGCCqGSM49BAMCA0kAMEYC',
  'IQDMBtSA52/zNxyIUE7kg7mwKsjWcGJ241WbBQA4bN+FOgIhAPYtmdhmCwRYEnrzXkdybYflecGNspvdYIricTfY7ieJ',
].join('');

const AUDIENCE = 'https://sign-in.test/oauth/authorize/eid/token';

const generate = (authenticationCertificate: string) =>
  CertificateUtil.generateToken(
    { authenticationCertificate, caCertificate: 'CA+/', rootCaCertificate: 'ROOT' },
    AUDIENCE,
  );

const decode = (token: string) => token.split('.').map(part => Buffer.from(part, 'base64').toString('utf8'));

afterEach(() => {
  vi.useRealTimers();
});

test('the token names the nurse, lives five minutes and is different each time', () => {
  vi.useFakeTimers({ now: new Date('2026-03-02T08:00:00Z') });
  const { base64, algorithm } = generate(CERTIFICATE);
  const [header = '', claims = ''] = decode(base64);

  expect(algorithm).toBe('ES512');
  expect(JSON.parse(header)).toEqual({ x5c: [CERTIFICATE, 'CA+/', 'ROOT'], alg: 'ES512' });
  expect(JSON.parse(claims)).toEqual({
    iss: 'll_nkaagad',
    aud: AUDIENCE,
    sub: 'C=BE,CN=Hélène Verhelst (Authentication),SURNAME=Verhelst,GIVENNAME=Hélène Marie,SERIALNUMBER=86041790234',
    exp: Date.parse('2026-03-02T08:05:00Z') / 1000,
    jti: expect.stringMatching(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/),
  });
  expect(claims).toContain('https:\\/\\/sign-in.test');
  expect(base64).not.toMatch(/[=\s]/);
  expect(generate(CERTIFICATE).base64).not.toBe(base64);
});

test.each([
  ['1.2.840.113549.1.1.5', 'RS256'],
  ['1.2.840.113549.1.1.11', 'RS256'],
  ['1.2.840.113549.1.1.12', 'ES384'],
])('a certificate signed with %s gives %s', (algorithm, expected) => {
  const certificate = AsnConvert.parse(Buffer.from(CERTIFICATE, 'base64'), Certificate);
  certificate.signatureAlgorithm = new AlgorithmIdentifier({ algorithm });
  const resigned = Buffer.from(AsnConvert.serialize(certificate)).toString('base64');
  expect(generate(resigned).algorithm).toBe(expected);
});

test('an unreadable certificate gives no token', () => {
  expect(() => generate('AAAA')).toThrow(Error);
});

test('the card signs the SHA-256 digest of the token', () => {
  expect(CertificateUtil.createDigest('header.claims')).toBe(
    createHash('sha256').update('header.claims').digest('base64'),
  );
});
