/*
 * Exchanges a token signed by an identity card for a ticket that lasts five minutes and works
 * once. `accept` checks the certificates first, then the signature, then the claims, and finally
 * looks up the holder by the number on the card; `redeem` later turns the ticket into that
 * person's trigram. Tickets and used tokens live in memory, so a reset of the back end, which
 * creates a new instance, forgets both.
 */
import { randomUUID, verify, X509Certificate } from 'node:crypto';

import { Refusal } from './Refusal.ts';
import { CARD_ISSUERS } from './seed/eid/cards.ts';
import { PEOPLE, ROLES } from './seed/people.ts';
import type { Texts } from './Texts.ts';

/**
 * `x5c` lists the card, its authority and the root, in this order.
 */
interface Header {
  x5c: string[];
  alg: string;
}

/**
 * `exp` is in seconds, unlike `Date.now()`.
 */
interface Claims {
  iss: string;
  aud: string;
  exp: number;
  jti: string;
}

const CLIENT = 'll_nkaagad';
const TICKET_LIFETIME = 5 * 60_000;
const HASHES: Record<string, string> = { RS256: 'sha256', ES384: 'sha384', ES512: 'sha512' };

const REFUSED: Texts = {
  nl: 'Aanmelden met deze kaart lukte niet.',
  fr: "La connexion avec cette carte n'a pas réussi.",
  en: 'Signing in with this card failed.',
};

const refuse = (reason: string) => new Refusal('INVALID', reason, REFUSED);

const certificateOf = (base64: string) => new X509Certificate(Buffer.from(base64, 'base64'));
/**
 * A fingerprint covers the whole certificate, so another one with the same subject doesn't match.
 */
const TRUSTED_ROOT = certificateOf(CARD_ISSUERS.rootCaCertificate).fingerprint256;

/**
 * `checkIssued` only compares what the certificates say about each other; `verify` proves that the
 * issuer's key signed this one.
 */
function isIssuedBy(certificate: X509Certificate, issuer: X509Certificate): boolean {
  return issuer.ca && certificate.checkIssued(issuer) && certificate.verify(issuer.publicKey);
}

const isValidNow = ({ validFromDate, validToDate }: X509Certificate) =>
  validFromDate <= new Date() && new Date() <= validToDate;

/** Returns the card's certificate if its chain leads to the trusted root. */
function checkedCard(certificates: readonly string[]): X509Certificate {
  // Exactly three are accepted: a missing one is undefined and a fourth lands in `others`; both
  // are refused.
  const [card, authority, root, ...others] = certificates.map(certificateOf);
  const isTrusted =
    card &&
    authority &&
    root?.fingerprint256 === TRUSTED_ROOT &&
    others.length === 0 &&
    [card, authority, root].every(isValidNow) &&
    isIssuedBy(card, authority) &&
    isIssuedBy(authority, root);
  if (!isTrusted) {
    throw refuse('The certificates lead to no root that we trust.');
  }
  return card;
}

/** Cards sign either the SHA-256 digest or the one in the algorithm's name. */
const isSignedBy = ({ publicKey: key }: X509Certificate, alg: string, text: string, signature: Buffer) =>
  [...new Set(['sha256', HASHES[alg] ?? 'sha256'])].some(hash =>
    (['der', 'ieee-p1363'] as const).some(dsaEncoding =>
      verify(hash, Buffer.from(text), { key, dsaEncoding }, signature),
    ),
  );

/** Signs people in with their identity card: the usual authorisation accepts the ticket that they get here. */
export class EidSignIns {
  /** The trigrams of card holders, by ticket. */
  readonly #tickets = new Map<string, { user: string; until: number }>();
  readonly #usedTokens = new Set<string>();

  /** Checks a signed token and returns a ticket that can be used once. */
  accept(token: string, address: string): string {
    const [header = '', claims = '', signature = '', ...others] = token.trim().split('.');
    const read = <Part>(part: string) => JSON.parse(Buffer.from(part, 'base64').toString()) as Part;
    let card: X509Certificate;
    let sent: Claims;
    // Broken JSON or an unreadable certificate throws an ordinary error. It becomes a `Refusal`
    // here, since `carryOut` rethrows anything else.
    try {
      const { x5c, alg } = read<Header>(header);
      card = checkedCard(x5c);
      sent = read<Claims>(claims);
      // The signature covers the two parts as they were received, so they must not be decoded and
      // encoded again.
      if (others.length > 0 || !isSignedBy(card, alg, `${header}.${claims}`, Buffer.from(signature, 'base64'))) {
        throw refuse('The card did not sign this.');
      }
    } catch (error) {
      throw error instanceof Refusal ? error : refuse(`The token can't be read: ${error}`);
    }
    const { iss, aud, exp, jti } = sent;
    // Written as `!(… > …)` so that a missing `exp`, which gives NaN, is refused too; `exp <= now`
    // would be false and let it pass.
    if (iss !== CLIENT || aud !== address || !(exp * 1000 > Date.now()) || !jti || this.#usedTokens.has(jti)) {
      throw refuse('The token is for another address, too old, or used before.');
    }
    // Recorded only after the signature and claims hold, so a forged token can't use up the `jti`
    // of a real one.
    this.#usedTokens.add(jti);

    // Node puts each part of the subject on a line of its own, hence the `m` flag.
    const number = /^serialNumber=(\d{11})$/m.exec(card.subject)?.[1];
    const role = Object.values(ROLES).find(({ practitioner }) => number && practitioner.ssin === number);
    const person = PEOPLE.find(({ roleId }) => roleId === role?.resourceId);
    if (!person) {
      throw refuse('The card belongs to nobody who works here.');
    }
    const ticket = randomUUID();
    this.#tickets.set(ticket, { user: person.user, until: Date.now() + TICKET_LIFETIME });
    return ticket;
  }

  /** Returns the trigram of the ticket's holder and invalidates the ticket. */
  redeem(ticket: string | undefined): string | undefined {
    const holder = this.#tickets.get(ticket ?? '');
    // Deleted before the time is checked, so even an expired ticket is gone after one try.
    this.#tickets.delete(ticket ?? '');
    return holder && holder.until > Date.now() ? holder.user : undefined;
  }
}
