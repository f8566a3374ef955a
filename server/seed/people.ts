import type { Practitioner } from '../../App/foundation/records/Practitioner.ts';
import type { PractitionerRole } from '../../App/foundation/records/PractitionerRole.ts';
import { PRACTITIONER_ROLES } from '../kinds.ts';
import { ALL_RIGHTS } from '../rights.ts';
import type { Right } from '../rights.ts';
import type { Store } from '../Store.ts';
import { nationalNumber, nihii, seedId } from './numbers.ts';
import { TENANT } from './tenant.ts';

/** The password of all the invented people; it protects nothing. */
export const PASSWORD = 'wilgenhof';

/** Someone who can sign in. */
export interface Person {
  /** The trigram, by which ledger, faults and `expire` name people. */
  user: string;
  name: string;
  roleId: string;
  rights: readonly Right[];
  coordinator: boolean;
  teamCoordinator: boolean;
  /** The rest of the profile. */
  profile: {
    clientApplicationAccess: readonly string[];
    personalCertificate?: true;
    hub?: string;
    careAssistantType?: 'TYPE_1' | 'TYPE_2';
  };
}

const WILGENHOF = {
  resourceId: seedId('organization/wilgenhof'),
  version: 1,
  name: TENANT.tenantName,
  active: true,
  street: 'Wilgenhofstraat',
  number: '12',
  postalCode: '1750',
  city: 'Lennik',
  country: 'be',
};

interface RoleSeed extends Pick<Practitioner, 'trigram' | 'avatarColor' | 'language' | 'ssin' | 'cellphone'> {
  firstName: string;
  lastName: string;
  code: PractitionerRole['code'];
  nihii?: string;
  /** Physicians have a practice of their own. */
  outside?: true;
}

function role({ code, nihii: number, outside, ...practitioner }: RoleSeed): PractitionerRole {
  const name = `${practitioner.firstName} ${practitioner.lastName}`;
  return {
    resourceId: seedId(`role/${name}`),
    version: 1,
    nihii: number,
    code,
    practitioner: {
      resourceId: seedId(`practitioner/${name}`),
      version: 1,
      danteroPersonId: `wilgenhof-${practitioner.trigram?.toLowerCase()}`,
      nihii: number,
      ...practitioner,
    },
    organization: outside ? undefined : WILGENHOF,
  };
}

const MARIJKE = role({
  firstName: 'Marijke',
  lastName: 'Verhelst',
  trigram: 'MVE',
  avatarColor: 'teal',
  language: 'nl',
  code: 'persnurse',
  ssin: nationalNumber('1986-04-17', 902),
  nihii: nihii(499001, '401'),
  cellphone: '0400 00 01 01',
});
const PIETER = role({
  firstName: 'Pieter',
  lastName: 'Nollet',
  trigram: 'PNO',
  avatarColor: 'orange',
  language: 'nl',
  code: 'persnurse',
  ssin: nationalNumber('1990-08-09', 905),
  nihii: nihii(499002, '401'),
  cellphone: '0400 00 01 02',
});
const JORIS = role({
  firstName: 'Joris',
  lastName: 'Dewaele',
  trigram: 'JDE',
  avatarColor: 'indigo',
  language: 'fr',
  code: 'persnurse',
  ssin: nationalNumber('1979-11-03', 901),
  nihii: nihii(499003, '401'),
  cellphone: '0400 00 01 03',
});
const FATIMA = role({
  firstName: 'Fatima',
  lastName: 'El Amrani',
  trigram: 'FEA',
  avatarColor: 'pink',
  language: 'nl',
  code: 'perspracticalnurse',
  ssin: nationalNumber('1994-07-22', 904),
  cellphone: '0400 00 01 04',
});
const GREET = role({
  firstName: 'Greet',
  lastName: 'Staelens',
  trigram: 'GST',
  avatarColor: 'gray',
  language: 'nl',
  code: 'persadministrative',
});

/** Neither has visits today; the second one doesn't work here any more. */
const LIEN = role({
  firstName: 'Lien',
  lastName: 'Hoste',
  trigram: 'LHO',
  avatarColor: 'purple',
  language: 'nl',
  code: 'persnurse',
  nihii: nihii(499004, '401'),
  cellphone: '0400 00 01 05',
});
const BART = role({
  firstName: 'Bart',
  lastName: 'Wyffels',
  trigram: 'BWY',
  avatarColor: 'green',
  language: 'nl',
  code: 'persnurse',
  nihii: nihii(499005, '401'),
});

const KAREL = role({
  firstName: 'Karel',
  lastName: 'Buyse',
  trigram: 'KBU',
  avatarColor: 'blue',
  language: 'nl',
  code: 'persphysician',
  nihii: nihii(199001, '004'),
  outside: true,
});
const ANNE = role({
  firstName: 'Anne',
  lastName: 'Thiry',
  trigram: 'ATH',
  avatarColor: 'red',
  language: 'fr',
  code: 'persphysician',
  nihii: nihii(199002, '004'),
  outside: true,
});

/** For the seeds of visits, prescriptions and documents. */
export const ROLES = { MARIJKE, PIETER, JORIS, FATIMA, GREET, LIEN, BART, KAREL, ANNE };

/** Roles that ended: left out of lists of active colleagues. */
export const INACTIVE_ROLES: readonly string[] = [BART.resourceId];

const CARE_ASSISTANT_LACKS: readonly Right[] = [
  'VISIT MERGE',
  'VISIT DELETE',
  'CAREPLAN UPDATE',
  'NURSE_CONDITION CREATE',
  'NURSE_CONDITION UPDATE',
  'GOAL CREATE',
  'GOAL UPDATE',
  'RESULT CREATE',
  'RESULT UPDATE',
  'EHEALTH_CONSENT CREATE',
  'EHEALTH_CONSENT REVOKE',
  'HUBS_THERAPEUTIC_LINK CREATE',
  'HUBS_THERAPEUTIC_LINK REVOKE',
];

const person = (
  { resourceId, practitioner }: PractitionerRole,
  profile: Omit<Person['profile'], 'clientApplicationAccess'>,
  others: Partial<Person> = {},
): Person => ({
  user: practitioner.trigram ?? '',
  name: `${practitioner.firstName} ${practitioner.lastName}`,
  roleId: resourceId,
  rights: ALL_RIGHTS,
  coordinator: false,
  teamCoordinator: false,
  profile: { clientApplicationAccess: ['MOBILE'], ...profile },
  ...others,
});

export const PEOPLE: readonly Person[] = [
  person(MARIJKE, { personalCertificate: true, hub: 'COZO' }),
  person(PIETER, {}),
  person(JORIS, {}, { coordinator: true, teamCoordinator: true }),
  person(
    FATIMA,
    { careAssistantType: 'TYPE_1' },
    { rights: ALL_RIGHTS.filter(right => !CARE_ASSISTANT_LACKS.includes(right)) },
  ),
  // Office staff don't use the app: it has to turn her away.
  person(GREET, {}, { profile: { clientApplicationAccess: ['WEB'] } }),
];

export function plantPeople(store: Store) {
  Object.values(ROLES).forEach(each => store.create(PRACTITIONER_ROLES, each));
}
