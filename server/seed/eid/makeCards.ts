import { generateKeyPairSync } from 'node:crypto';
import { writeFileSync } from 'node:fs';

import { PEOPLE, ROLES } from '../people.ts';
import { issueCertificate } from './issueCertificate.ts';

// Run by hand when the cards have to change: node server/seed/eid/makeCards.ts
// The keys of root and authority are forgotten at once, so nobody else can issue cards that the back end trusts.

const newKeys = () => generateKeyPairSync('rsa', { modulusLength: 2048 });

const root = { subject: { CN: 'Visitra Development Root' }, ...newKeys() };
const authority = { subject: { CN: 'Visitra Development Citizen CA' }, ...newKeys() };
const rootCaCertificate = issueCertificate(root.subject, root.publicKey, root, true);
const caCertificate = issueCertificate(authority.subject, authority.publicKey, root, true);

const cards = PEOPLE.flatMap(({ user, roleId }) => {
  const practitioner = Object.values(ROLES).find(({ resourceId }) => resourceId === roleId)?.practitioner;
  if (!practitioner?.ssin) {
    return [];
  }
  const { firstName = '', lastName = '', ssin } = practitioner;
  const { publicKey, privateKey } = newKeys();
  const subject = {
    CN: `${firstName} ${lastName} (Authentication)`,
    SURNAME: lastName,
    GIVENNAME: firstName,
    SERIALNUMBER: ssin,
  };
  const authenticationCertificate = issueCertificate(subject, publicKey, authority, false);
  const { n, d } = privateKey.export({ format: 'jwk' });
  return [{ user, authenticationCertificate, key: { n, d } }];
});

const shared = { rootCaCertificate, caCertificate };
writeFileSync(
  new URL('cards.ts', import.meta.url),
  `// Made by makeCards.ts: identity cards of the invented people, good only for the local back end.

export interface EidCard {
  /** The trigram of the person whose card it is. */
  user: string;
  /** Base64 of the DER form, without marker lines. */
  authenticationCertificate: string;
  /** RSA modulus and private exponent in base64url: a card is given a digest to sign, not a text. */
  key: { n: string; d: string };
}

/** What all cards have in common. */
export const CARD_ISSUERS = ${JSON.stringify(shared)};

export const EID_CARDS: readonly EidCard[] = ${JSON.stringify(cards)};
`,
);
