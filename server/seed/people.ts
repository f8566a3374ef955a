/*
 * Describes the care providers of an invented organisation and the accounts that some of them sign
 * in with. One builder turns a flat description into a role with its practitioner nested inside;
 * another derives an account from such a role, so that trigram, name and role id can't drift
 * apart. The roles go into the store, while the accounts stay a constant. Colleagues and
 * physicians without an account are in the store too, as others may refer to them.
 */
import type { Address } from '../../App/foundation/records/Address.ts';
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
  /** The trigram, which identifies people in the ledger, in faults and for /control/expire. */
  user: string;
  name: string;
  /**
   * The `resourceId` of one of the `ROLES`. It leads to a stored role once `addPeople` has run.
   */
  roleId: string;
  /**
   * Everything, unless `PEOPLE` narrows it down for someone.
   */
  rights: readonly Right[];
  coordinator: boolean;
  teamCoordinator: boolean;
  profile: {
    /**
     * Must contain 'MOBILE' for `mayUseApp` to let the person in.
     */
    clientApplicationAccess: readonly string[];
    personalCertificate?: true;
    hub?: string;
    careAssistantType?: 'TYPE_1' | 'TYPE_2';
  };
}

/**
 * One object, shared by all roles within the organisation. Don't change it through a role.
 */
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

/**
 * Flat, for easy writing: `role` sends `code` to the role, the number to both levels and the
 * remaining fields to the practitioner.
 */
interface RoleSeed extends Pick<
  Practitioner,
  'trigram' | 'avatarColor' | 'language' | 'ssin' | 'telephone' | 'cellphone' | keyof Address
> {
  firstName: string;
  lastName: string;
  code: PractitionerRole['code'];
  /**
   * Left out for the practical nurse and the administrative staff.
   */
  nihii?: string;
  /** Works outside our organisation, as physicians do. */
  outside?: true;
}

/** Streets are invented; postal codes and places must be in `ZIP_CITIES`. */
const home = (street: string, number: string, postalCode: string, city: string): Address => ({
  street,
  number,
  postalCode,
  city,
  country: 'be',
});

/**
 * `nihii` is renamed to `number` here, because the imported function has the same name. The
 * trigram is optional in the type but needed in practice: it makes up the end of
 * `danteroPersonId`, as in 'wilgenhof-mve', and the user name of an account.
 */
function role({ code, nihii: number, outside, ...practitioner }: RoleSeed): PractitionerRole {
  // Both ids are derived from the full name, with a different prefix for each. Two people can't
  // share a name, therefore, and renaming someone changes their ids.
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

/**
 * The sequence number given to `nationalNumber` is even for a woman and odd for a man, as with
 * patients. `nihii` puts two check digits between its arguments: 499001 leaves 33 when divided by
 * 97, and 97 - 33 is 64, so the result is 49900164401.
 */
const MARIJKE = role({
  firstName: 'Marijke',
  lastName: 'Verhelst',
  trigram: 'MVE',
  avatarColor: 'blue',
  language: 'nl',
  code: 'persnurse',
  ssin: nationalNumber('1986-04-17', 902),
  nihii: nihii(499001, '401'),
  cellphone: '0400 00 01 01',
  telephone: '02 000 10 01',
  ...home('Vlasbloemstraat', '18', '1750', 'Lennik'),
});
/**
 * Author of the older evaluations among the seed observations.
 */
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
  ...home('Oude Smidse', '5', '1755', 'Gooik'),
});
/**
 * `home` takes no box, so it is added beside the spread.
 */
const JORIS = role({
  firstName: 'Joris',
  lastName: 'Dewaele',
  trigram: 'JDE',
  avatarColor: 'cyan',
  language: 'fr',
  code: 'persnurse',
  ssin: nationalNumber('1979-11-03', 901),
  nihii: nihii(499003, '401'),
  cellphone: '0400 00 01 03',
  telephone: '02 000 10 03',
  ...home('Rue des Trois Tilleuls', '44', '1070', 'Anderlecht'),
  box: '2',
});
/**
 * Signs in as a care assistant of type 1. Acts closed to that type, such as INSUL_1, are not hers
 * to execute.
 */
const FATIMA = role({
  firstName: 'Fatima',
  lastName: 'El Amrani',
  trigram: 'FEA',
  avatarColor: 'pink',
  language: 'nl',
  code: 'perspracticalnurse',
  ssin: nationalNumber('1994-07-22', 904),
  cellphone: '0400 00 01 04',
  ...home('Ninoofsepoort', '131', '1500', 'Halle'),
  box: '7',
});
const GREET = role({
  firstName: 'Greet',
  lastName: 'Staelens',
  trigram: 'GST',
  avatarColor: 'gray',
  language: 'nl',
  code: 'persadministrative',
});

/** Keeps the patients' records and may not see visits. */
const INGRID = role({
  firstName: 'Ingrid',
  lastName: 'Maertens',
  trigram: 'IMA',
  avatarColor: 'yellow',
  language: 'nl',
  code: 'persadministrative',
  ssin: nationalNumber('1972-02-08', 908),
  telephone: '02 000 10 06',
  ...home('Schoolpad', '21', '1760', 'Roosdaal'),
});
const NATHALIE = role({
  firstName: 'Nathalie',
  lastName: 'Delvaux',
  trigram: 'NDE',
  avatarColor: 'purple',
  language: 'fr',
  code: 'persnurse',
  ssin: nationalNumber('1983-10-26', 906),
  nihii: nihii(499006, '401'),
  telephone: '02 000 10 07',
  cellphone: '0400 00 01 07',
  ...home('Avenue du Héron Gris', '9', '1180', 'Uccle'),
});
/**
 * The one person whose language is English.
 */
const RUTH = role({
  firstName: 'Ruth',
  lastName: 'Ashby',
  trigram: 'RAS',
  avatarColor: 'green',
  language: 'en',
  code: 'persnurse',
  ssin: nationalNumber('1991-05-14', 910),
  nihii: nihii(499007, '401'),
  cellphone: '0400 00 01 08',
  ...home('Zilverlindelaan', '26', '1700', 'Dilbeek'),
});

/** Lien has no visits today; Bart no longer works here. */
const LIEN = role({
  firstName: 'Lien',
  lastName: 'Hoste',
  trigram: 'LHO',
  avatarColor: 'red',
  language: 'nl',
  code: 'persnurse',
  nihii: nihii(499004, '401'),
  cellphone: '0400 00 01 05',
  telephone: '02 000 10 05',
  ...home('Kapittelhof', '3', '1670', 'Pepingen'),
});
/**
 * Stays among the `ROLES`, and so in the store, but has no account. `INACTIVE_ROLES` is what marks
 * him as gone.
 */
const BART = role({
  firstName: 'Bart',
  lastName: 'Wyffels',
  trigram: 'BWY',
  avatarColor: 'green',
  language: 'nl',
  code: 'persnurse',
  nihii: nihii(499005, '401'),
});

/**
 * Because of `outside` the role has no organisation. Physicians get '004' as qualification where
 * nurses get '401'.
 */
const KAREL = role({
  firstName: 'Karel',
  lastName: 'Buyse',
  trigram: 'KBU',
  avatarColor: 'gray',
  language: 'nl',
  code: 'persphysician',
  nihii: nihii(199001, '004'),
  outside: true,
});
const ANNE = role({
  firstName: 'Anne',
  lastName: 'Thiry',
  trigram: 'ATH',
  avatarColor: 'green',
  language: 'fr',
  code: 'persphysician',
  nihii: nihii(199002, '004'),
  outside: true,
});

/**
 * Other seed files pick people by these keys, and `addPeople` stores whatever is listed. Someone
 * left out here could have an account that points to no stored role.
 */
export const ROLES = { MARIJKE, PIETER, JORIS, FATIMA, GREET, INGRID, NATHALIE, RUTH, LIEN, BART, KAREL, ANNE };

/** Left out of lists of active colleagues. */
export const INACTIVE_ROLES: readonly string[] = [BART.resourceId];

/**
 * Subtracted from `ALL_RIGHTS`, so a right that is added there goes to care assistants too unless
 * it is listed here. `ADMINISTRATIVE_RIGHTS` works the other way round: it lists what is granted,
 * and a new right stays withheld.
 */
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

/** Everything about a patient except care and visits. */
const ADMINISTRATIVE_RIGHTS: readonly Right[] = [
  'PATIENT READ',
  'PATIENT CREATE',
  'PATIENT UPDATE',
  'RELATEDPERSON READ',
  'RELATEDPERSON CREATE',
  'RELATEDPERSON UPDATE',
  'CARETEAMMEMBER READ',
  'CARETEAMMEMBER CREATE',
  'CARETEAMMEMBER UPDATE',
  'PATIENT_NOTE READ',
  'PATIENT_NOTE CREATE',
  'PATIENT_NOTE UPDATE',
  'PATIENT_DOCUMENT READ',
  'PRACTITIONERROLE READ',
  'RESIDENCE READ',
  'EHEALTH_CONSENT READ',
  'FORFAIT READ',
];

/**
 * `others` is spread last and replaces whole fields. The `profile` argument can't touch the access
 * to the app, as its type leaves that field out; to change it, pass a complete `profile` in
 * `others`, which then drops the one built here.
 */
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

/**
 * LIEN, BART and the two physicians are missing on purpose of signing in: they exist as roles
 * only.
 */
export const PEOPLE: readonly Person[] = [
  person(MARIJKE, { personalCertificate: true, hub: 'COZO' }),
  person(PIETER, {}),
  person(JORIS, {}, { coordinator: true, teamCoordinator: true }),
  person(
    FATIMA,
    { careAssistantType: 'TYPE_1' },
    { rights: ALL_RIGHTS.filter(right => !CARE_ASSISTANT_LACKS.includes(right)) },
  ),
  person(INGRID, {}, { rights: ADMINISTRATIVE_RIGHTS }),
  // May open every screen.
  person(NATHALIE, { personalCertificate: true, hub: 'RSB' }, { coordinator: true, teamCoordinator: true }),
  person(RUTH, { personalCertificate: true, hub: 'COZO' }),
  // Has no access to the app, which must refuse her.
  person(GREET, {}, { profile: { clientApplicationAccess: ['WEB'] } }),
];

/**
 * True for everyone in `PEOPLE` except GREET, whose access is 'WEB' alone.
 */
export const mayUseApp = ({ profile }: Person): boolean => profile.clientApplicationAccess.includes('MOBILE');

export function addPeople(store: Store) {
  // Stores the inactive and outside roles as well, so that records can refer to them. Rights and
  // profiles are not stored; they stay in `PEOPLE`.
  Object.values(ROLES).forEach(each => store.create(PRACTITIONER_ROLES, each));
}
