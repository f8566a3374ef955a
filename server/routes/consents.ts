/*
 * Keeps a patient's consent and two kinds of therapeutic link, each stored as one record under the
 * patient's id. Consent changes check the card rule first, then store the new status with today's
 * date and read it back the way a GET would. The link routes are built twice by the same function,
 * which takes the path, the kind of record and the rights, so both sorts of link behave alike.
 * Because the id is the patient's, a second create replaces the earlier record instead of adding
 * one.
 */
import { addDays } from '../Clock.ts';
import type { Call } from '../Call.ts';
import { CONSENTS, EHEALTH_LINKS, HUBS_LINKS, PATIENTS } from '../kinds.ts';
import type { Consent, TherapeuticLink } from '../kinds.ts';
import { Refusal } from '../Refusal.ts';
import type { Right } from '../rights.ts';
import type { Route } from '../Route.ts';
import { freeText, oneOf, optional, record } from '../shapes.ts';
import type { Kind } from '../Store.ts';

const PATIENT = '/api/patient/:patient';
/** A child may not have a card until this age. */
const NEWBORN_DAYS = 90;
/**
 * A link made on 2024-01-01 gets 2025-03-31 as its end date.
 */
const LINK_DAYS = 455;

const CARD = record({ supportCardNumber: freeText });

/** Creates or replaces a record stored under the patient's id. */
function put<T extends object>(call: Call, kind: Kind<T>, record: T) {
  // The patient's id doubles as the record's id, which is what limits a patient to one record of a
  // kind.
  const resourceId = call.param('patient');
  const stored = call.store.find(kind, resourceId);
  // A replacement carries the stored version along. The old record isn't merged in, so whatever
  // `record` leaves out is not copied from it.
  return stored
    ? call.store.save(kind, { ...record, resourceId, version: stored.version })
    : call.store.create(kind, { ...record, resourceId });
}

/**
 * A patient without a stored consent reads as ABSENT with no sign date. Death overrides the status
 * in the answer but leaves the stored record and the sign date as they are.
 */
function consentOf(call: Call): Consent {
  const { status, signDate } = call.store.find(CONSENTS, call.param('patient')) ?? { status: 'ABSENT' as const };
  return { status: call.getRecord(PATIENTS, call.param('patient')).deceased ? 'DECEASED' : status, signDate };
}

function changeConsent(call: Call, status: Consent['status']): Consent {
  const { supportCardNumber } = call.body<{ supportCardNumber: string }>(CARD);
  const { birthDate } = call.getRecord(PATIENTS, call.param('patient'));
  // The comparison is strict, so the last day counts as newborn. For a birth on 2024-01-01 the
  // limit is 2024-03-31: an empty card number passes on that day and is refused from 1 April.
  if (!supportCardNumber && addDays(birthDate, NEWBORN_DAYS) < call.clock.today()) {
    throw new Refusal('INVALID', 'Only a newborn goes without a card.');
  }
  put(call, CONSENTS, { status, signDate: call.clock.today() });
  // Reads the consent back so that a deceased patient gets DECEASED here too, whatever status was
  // just stored.
  return consentOf(call);
}

const linkRoutes = (
  path: string,
  kind: Kind<TherapeuticLink>,
  rights: Record<'read' | 'create' | 'revoke', Right>,
): Route[] => [
  {
    method: 'GET',
    path,
    right: rights.read,
    answer: call => {
      const link = call.store.find(kind, call.param('patient'));
      // Copies four fields so that the id and version of the stored record stay out of the answer.
      // Without a link the result of `find` is returned as it is.
      return link && { linkType: link.linkType, startDate: link.startDate, endDate: link.endDate, author: link.author };
    },
  },
  {
    method: 'POST',
    path: `${path}/create`,
    right: rights.create,
    answer: call => {
      // The result is dropped, as the card number isn't stored; the call is here for its check of
      // the body.
      call.body(CARD);
      const [startDate, author] = [call.clock.today(), call.person.name];
      const link = { linkType: 'nurse', startDate, endDate: addDays(startDate, LINK_DAYS), author };
      put(call, kind, link);
      return link;
    },
  },
  {
    method: 'POST',
    path: `${path}/revoke`,
    right: rights.revoke,
    answer: call => {
      const { supportCardNumber, reason } = call.body<{ supportCardNumber: string; reason?: string }>(
        record({ supportCardNumber: freeText, reason: optional(oneOf('NO_CARD', 'TECH_PROBLEM')) }),
      );
      if (!supportCardNumber && !reason) {
        throw new Refusal('INVALID', 'Without a card a reason is needed.');
      }
      // Looks first, so revoking a link that doesn't exist ends without a removal and without a
      // refusal.
      if (call.store.find(kind, call.param('patient'))) {
        call.store.remove(kind, call.param('patient'));
      }
    },
  },
];

export const consentRoutes: Route[] = [
  { method: 'GET', path: `${PATIENT}/ehealth-consent`, right: 'EHEALTH_CONSENT READ', answer: consentOf },
  {
    method: 'POST',
    path: `${PATIENT}/ehealth-consent/create`,
    right: 'EHEALTH_CONSENT CREATE',
    answer: call => changeConsent(call, 'GIVEN'),
  },
  {
    method: 'POST',
    path: `${PATIENT}/ehealth-consent/revoke`,
    right: 'EHEALTH_CONSENT REVOKE',
    answer: call => changeConsent(call, 'REVOKED'),
  },
  ...linkRoutes(`${PATIENT}/ehealth-therapeutic-link`, EHEALTH_LINKS, {
    read: 'EHEALTH_CONSENT READ',
    create: 'EHEALTH_CONSENT CREATE',
    revoke: 'EHEALTH_CONSENT REVOKE',
  }),
  ...linkRoutes(`${PATIENT}/hubs-therapeutic-link`, HUBS_LINKS, {
    read: 'HUBS_THERAPEUTIC_LINK READ',
    create: 'HUBS_THERAPEUTIC_LINK CREATE',
    revoke: 'HUBS_THERAPEUTIC_LINK REVOKE',
  }),
];
