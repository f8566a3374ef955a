import { generateKeyPairSync } from 'node:crypto';
import { writeFileSync } from 'node:fs';

import { CARD_HOLDERS } from './cardHolders.ts';
import { issueCertificate } from './issueCertificate.ts';

// Run by hand when the cards have to change: npx node server/seed/eid/makeCards.ts && npm run format
// The keys of root and authority are forgotten at once, so nobody else can issue cards that the back end trusts.

const newKeys = () => generateKeyPairSync('rsa', { modulusLength: 2048 });

const root = { subject: { CN: 'Visitra Development Root' }, ...newKeys() };
const authority = { subject: { CN: 'Visitra Development Citizen CA' }, ...newKeys() };
const rootCaCertificate = issueCertificate(root.subject, root.publicKey, root, true);
const caCertificate = issueCertificate(authority.subject, authority.publicKey, root, true);

const cards = CARD_HOLDERS.map(holder => {
  const { firstName, lastName, ssin } = holder.data;
  const { publicKey, privateKey } = newKeys();
  const subject = {
    CN: `${firstName} ${lastName} (Authentication)`,
    SURNAME: lastName,
    GIVENNAME: firstName,
    SERIALNUMBER: ssin,
  };
  const authenticationCertificate = issueCertificate(subject, publicKey, authority, false);
  const { n, d } = privateKey.export({ format: 'jwk' });
  return { ...holder, authenticationCertificate, key: { n, d } };
});

const shared = { rootCaCertificate, caCertificate };
writeFileSync(
  new URL('cards.ts', import.meta.url),
  `// Made by makeCards.ts: identity cards of the invented people, good only for the local back end.
// It needs nothing of Node, so that a browser can read it too.

import type { EidData } from '../../../App/foundation/records/EidData.ts';

export interface EidCard {
  /** The trigram of the person whose card it is; patients have none. */
  user?: string;
  /** What tells it from the other cards. */
  about: string;
  /** As the chip words it, without the picture. */
  data: EidData;
  /** Base64 of a JPEG: a drawing. */
  picture: string;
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
