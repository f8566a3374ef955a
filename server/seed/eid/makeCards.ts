/*
 * Generates a chain of certificates and writes it with the card holders to cards.ts. The root
 * signs itself and the authority, and the authority signs each card. The work happens at the top
 * level, so importing this module would run it and replace the cards.
 */
import { generateKeyPairSync } from 'node:crypto';
import { writeFileSync } from 'node:fs';

import { CARD_HOLDERS } from './cardHolders.ts';
import { issueCertificate } from './issueCertificate.ts';

// Run by hand when the cards have to change: npx node server/seed/eid/makeCards.ts && npm run format
// The private keys of root and authority are never stored, so that nobody else can issue cards that the back end trusts.

const newKeys = () => generateKeyPairSync('rsa', { modulusLength: 2048 });

/**
 * Subject and keys sit in one object, so it can be passed on as an issuer as it is.
 */
const root = { subject: { CN: 'Visitra Development Root' }, ...newKeys() };
const authority = { subject: { CN: 'Visitra Development Citizen CA' }, ...newKeys() };
/**
 * The root appears as subject and as issuer, which makes it self-signed.
 */
const rootCaCertificate = issueCertificate(root.subject, root.publicKey, root, true);
const caCertificate = issueCertificate(authority.subject, authority.publicKey, root, true);

const cards = CARD_HOLDERS.map(holder => {
  const { firstName, lastName, ssin } = holder.data;
  // Each card gets a fresh pair, so every run changes all keys and certificates.
  const { publicKey, privateKey } = newKeys();
  const subject = {
    CN: `${firstName} ${lastName} (Authentication)`,
    SURNAME: lastName,
    GIVENNAME: firstName,
    SERIALNUMBER: ssin,
  };
  const authenticationCertificate = issueCertificate(subject, publicKey, authority, false);
  // The JWK form gives both numbers in base64url, as signDigest expects. Modulus and private
  // exponent are enough for it; the primes are not needed.
  const { n, d } = privateKey.export({ format: 'jwk' });
  return { ...holder, authenticationCertificate, key: { n, d } };
});

const shared = { rootCaCertificate, caCertificate };
// Overwrites the whole file, so edits made there by hand are lost; change the text below instead.
// JSON is valid as a TypeScript literal, and it drops the undefined user of a patient's card.
writeFileSync(
  new URL('cards.ts', import.meta.url),
  `// Made by makeCards.ts: identity cards of the invented people, good only for the local back end.
// This file must not import anything from Node, because the browser imports it too.

import type { EidData } from '../../../App/foundation/records/EidData.ts';

export interface EidCard {
  /** The trigram of the person whose card it is; patients have none. */
  user?: string;
  /** How it differs from the other cards. */
  about: string;
  /** The text on the chip. */
  data: EidData;
  /** A JPEG in base64. */
  picture: string;
  /** Base64 of the DER form, without marker lines. */
  authenticationCertificate: string;
  /** RSA modulus and private exponent in base64url. */
  key: { n: string; d: string };
}

/** The certificates that all cards share. */
export const CARD_ISSUERS = ${JSON.stringify(shared)};

export const EID_CARDS: readonly EidCard[] = ${JSON.stringify(cards)};
`,
);
