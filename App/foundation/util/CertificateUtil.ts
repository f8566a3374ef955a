import { sha256 } from '@noble/hashes/sha2.js';
import { AsnConvert } from '@peculiar/asn1-schema';
import { Certificate } from '@peculiar/asn1-x509';

import type { CardCertificates } from '#/device/cardReader.types';
import { randomUUID } from '#/device/uuid';
import { encode64 } from './TextUtil';

type SignatureAlgorithm = 'RS256' | 'ES384' | 'ES512';

const ISSUER = 'll_nkaagad';
const LIFETIME_SECONDS = 300;

/** The sign-in server expects these names for the algorithm with which the authentication certificate was signed. */
const ALGORITHMS: Partial<Record<string, SignatureAlgorithm>> = {
  '1.2.840.113549.1.1.5': 'RS256', // SHA-1 with RSA
  '1.2.840.113549.1.1.11': 'RS256', // SHA-256 with RSA
  '1.2.840.113549.1.1.12': 'ES384', // SHA-384 with RSA
};

const ATTRIBUTE_NAMES: Partial<Record<string, string>> = {
  '2.5.4.3': 'CN',
  '2.5.4.4': 'SURNAME',
  '2.5.4.5': 'SERIALNUMBER',
  '2.5.4.6': 'C',
  '2.5.4.7': 'L',
  '2.5.4.8': 'ST',
  '2.5.4.10': 'O',
  '2.5.4.11': 'OU',
  '2.5.4.42': 'GIVENNAME',
};

const toBytes = (binary: string) => Uint8Array.from(binary, character => character.charCodeAt(0));

const describeSubject = ({ tbsCertificate }: Certificate) =>
  tbsCertificate.subject
    .flat()
    .map(({ type, value }) => `${ATTRIBUTE_NAMES[type] ?? type}=${value}`)
    .join(',');

/** Creates the token with which a nurse signs in with her own card. */
export const CertificateUtil = {
  /** Returns the token without its signature. Throws when the authentication certificate can't be read. */
  generateToken: (
    { authenticationCertificate, caCertificate, rootCaCertificate }: CardCertificates,
    audience: string,
    now = Date.now(),
  ): { base64: string; algorithm: SignatureAlgorithm } => {
    const certificate = AsnConvert.parse(toBytes(atob(authenticationCertificate)), Certificate);
    const algorithm = ALGORITHMS[certificate.signatureAlgorithm.algorithm] ?? 'ES512';

    const header = { x5c: [authenticationCertificate, caCertificate, rootCaCertificate], alg: algorithm };
    const claims = {
      iss: ISSUER,
      aud: audience,
      sub: describeSubject(certificate),
      exp: Math.round(now / 1000) + LIFETIME_SECONDS,
      jti: randomUUID(),
    };
    return { base64: `${encode64(header)}.${encode64(claims)}`, algorithm };
  },

  /** The card signs this digest, not the token itself. */
  createDigest: (token: string): string => btoa(String.fromCharCode(...sha256(toBytes(token)))),
};
