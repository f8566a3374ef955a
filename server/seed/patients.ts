/*
 * Builds the seed patients and puts them in the store: a fixed group that other seed files refer
 * to by key, and a scalable number of ordinary ones. Both kinds come from one builder, which
 * derives the id, gender, national number and trigram from the name, birth date and sequence
 * number; fields given explicitly win. The fixed group can be built again at any time without the
 * store, and its ids stay the same, since they don't depend on the clock.
 */
import type { Patient, PatientAddress } from '../../App/foundation/records/Patient.ts';
import type { Clock } from '../Clock.ts';
import { PATIENTS } from '../kinds.ts';
import type { Store } from '../Store.ts';
import { nationalNumber, seedId } from './numbers.ts';

/** Streets are invented; postal codes and places must be in `ZIP_CITIES`. */
const home = (street: string, number: string, postalCode: string, city: string): PatientAddress => ({
  street,
  number,
  postalCode,
  city,
  country: 'be',
  description: 'Domicilie',
});

/**
 * Any patient field given here replaces the derived one.
 */
interface PatientSeed extends Partial<Patient> {
  /** Odd for a man, even for a woman. */
  sequence: number;
  /**
   * Adds 40 to the month within the national number, so that May is written as 45. `birthDate`
   * keeps the real month.
   */
  bis?: true;
  /**
   * Leaves `ssin` undefined. The sequence number is still needed for the id, the gender and the
   * record number.
   */
  withoutNumber?: true;
}

/**
 * The trigram is the first letter of the first name and two of the last name, after dropping
 * whatever isn't a plain letter, digit or underscore: Rita Van den Bossche becomes RVA. An
 * accented letter in the last name is dropped too, so Françotte is read as Franotte and still
 * gives FR.
 */
function patient(name: [first: string, last: string], birthDate: string, seed: PatientSeed): Patient {
  const [firstName, lastName] = name;
  // These three steer the builder and are no patient fields, so they are kept out of `fields`,
  // which is spread last.
  const { sequence, bis, withoutNumber, ...fields } = seed;
  return {
    resourceId: seedId(`patient/${sequence}`),
    version: 1,
    firstName,
    lastName,
    gender: sequence % 2 === 0 ? 'female' : 'male',
    birthDate,
    ssin: withoutNumber ? undefined : nationalNumber(birthDate, sequence, { bis }),
    recordNumber: String(sequence),
    recordLanguage: 'nl',
    motherTongue: 'nl',
    nationality: 'be',
    trigram: (firstName.slice(0, 1) + lastName.replace(/\W/g, '').slice(0, 2)).toUpperCase(),
    photo: false,
    archived: false,
    addressList: [],
    ...fields,
  };
}

/** The patients that other seed files and tests refer to. Some have their birthday around today. */
export function namedPatients(clock: Clock) {
  // Shared by the two Peeters, who live together. Both records refer to the same object, so a
  // change made through one shows in the other.
  const peetersHome = home('Hopveldstraat', '27', '1750', 'Lennik');
  // Each sequence number may occur once, as the id and the record number come from it. `slice(4)`
  // cuts the year off today's date and leaves month and day, so VAN_DEN_BOSSCHE has her birthday
  // today and MAES in two days. 1952 and 1940 are leap years, which keeps 29 February a valid
  // date. The birth dates of these two and of BAERT, 61 days old, move with the clock, and their
  // national numbers with them.
  return {
    GOOSSENS: patient(['Maria', 'Goossens'], '1938-03-12', {
      sequence: 902,
      photo: true,
      telephone: '02 000 01 01',
      cellphone: '0400 00 10 01',
      addressList: [home('Wilgenpad', '4', '1750', 'Lennik')],
    }),
    JOZEF_PEETERS: patient(['Jozef', 'Peeters'], '1941-09-30', {
      sequence: 901,
      photo: true,
      telephone: '02 000 01 02',
      addressList: [peetersHome],
    }),
    GODELIEVE_PEETERS: patient(['Godelieve', 'Peeters'], '1944-01-05', { sequence: 904, addressList: [peetersHome] }),
    LEMAIRE: patient(['Achille', 'Lemaire'], '1949-06-21', {
      sequence: 903,
      cellphone: '0400 00 10 04',
      addressList: [home('Molenkouter', '118', '1755', 'Gooik')],
    }),
    VAN_DEN_BOSSCHE: patient(['Rita', 'Van den Bossche'], `1952${clock.today().slice(4)}`, {
      sequence: 906,
      photo: true,
      cellphone: '0400 00 10 05',
      addressList: [home('Kersenlaan', '9', '1750', 'Sint-Kwintens-Lennik')],
    }),
    DESMET: patient(['Roger', 'Desmet'], '1936-02-14', {
      sequence: 905,
      withoutNumber: true,
      telephone: '02 000 01 06',
      addressList: [home('Smidsgang', '2', '1755', 'Leerbeek')],
    }),
    BENHADDOU: patient(['Driss', 'Benhaddou'], '1958-05-27', {
      sequence: 907,
      bis: true,
      nationality: 'ma',
      motherTongue: 'ar',
      cellphone: '0400 00 10 07',
      addressList: [home('Stationsdreef', '61', '1500', 'Halle')],
    }),
    DECLERCQ: patient(['Simonne', 'Declercq'], '1931-10-02', {
      sequence: 908,
      telephone: '02 000 01 08',
      addressList: [home('Lindeveld', '15', '1760', 'Roosdaal')],
    }),
    WOUTERS: patient(['Firmin', 'Wouters'], '1963-08-19', {
      sequence: 909,
      cellphone: '0400 00 10 09',
      notes: 'De bel werkt niet: kloppen aan het raam links van de voordeur.',
      addressList: [home('Beekstraat', '33', '1670', 'Pepingen')],
    }),
    FRANCOTTE: patient(['Hélène', 'Françotte'], '1947-04-11', {
      sequence: 910,
      recordLanguage: 'fr',
      motherTongue: 'fr',
      telephone: '02 000 01 10',
      addressList: [{ ...home('Rue du Verger Perdu', '72', '1040', 'Etterbeek'), box: '3' }],
    }),
    MAES: patient(['Gaston', 'Maes'], `1940${clock.day(2).slice(4)}`, { sequence: 911, cellphone: '0400 00 10 11' }),
    CLAES: patient(['Irène', 'Claes'], '1955-03-25', {
      sequence: 914,
      cellphone: '+33 6 00 00 10 12',
      addressList: [home('Hopveldstraat', '80', '1750', 'Lennik')],
    }),
    BAERT: patient(['Noor', 'Baert'], clock.day(-61), {
      sequence: 912,
      addressList: [home('Spechtenhof', '6', '1700', 'Dilbeek')],
    }),
    MERTENS: patient(['Kobe', 'Mertens'], '2003-09-09', {
      sequence: 913,
      archived: true,
      addressList: [home('Korenbloemlaan', '21', '1700', 'Sint-Martens-Bodegem')],
    }),
    // Two women with the same name, of whom the first has no national number yet.
    JEANNE_WILLEMS: patient(['Jeanne', 'Willems'], '1943-02-08', {
      sequence: 996,
      withoutNumber: true,
      telephone: '02 000 01 13',
      addressList: [home('Bosuilweg', '12', '1755', 'Gooik')],
    }),
    OTHER_JEANNE_WILLEMS: patient(['Jeanne', 'Willems'], '1943-08-02', {
      sequence: 998,
      telephone: '02 000 01 14',
      addressList: [home('Klaverhoek', '7', '1760', 'Pamel')],
    }),
    // Keep his file empty.
    VERBEKE: patient(['Emiel', 'Verbeke'], '1952-11-17', { sequence: 915 }),
  };
}

/**
 * Multiplied by the scale: 1 gives 25 ordinary patients, 2 gives 50, and 0 leaves just the named
 * ones.
 */
const PLAIN = 25;
/**
 * Keep the number of names even and the alternation intact. The gender follows from the parity of
 * the sequence number, which runs along with the index; an odd length would give women men's names
 * from the second round on.
 */
const FIRST_NAMES = [
  'Alma',
  'Cyriel',
  'Denise',
  'Etienne',
  'Flora',
  'Gerard',
  'Hilda',
  'Irénée',
  'Jeannine',
  'Leopold',
];
/**
 * Seven last names against ten first names: a full name returns after 70 patients.
 */
const LAST_NAMES = ['Aerts', 'Bogaert', 'Coppens', 'De Ridder', 'Engels', 'Fierens', 'Geerts'];

const STREETS = [
  ['Akkerwinde', '1750', 'Lennik'],
  ['Populierendreef', '1750', 'Sint-Martens-Lennik'],
  ['Kwartelweg', '1755', 'Oetingen'],
  ['Oude Hoeve', '1670', 'Bogaarden'],
] as const;

/**
 * 'plain' keeps these ids apart from those of the named patients. Exported, so that other code can
 * refer to an ordinary patient by index without building the record.
 */
export const plainPatientId = (index: number) => seedId(`patient/plain/${index}`);

/** Ordinary patients, so that lists and searches take more than one page. */
const plainPatients = (count: number): Patient[] =>
  Array.from({ length: count }, (_, index) => {
    // Days stop at 28, so that each month has them. The sequence number returns after 80 patients,
    // but then with another birth date: index 0 is born on 1930-01-01 and index 80 on 1940-09-25.
    // That keeps their national numbers apart. The numbers run from 916 to 995, between those of
    // the named patients.
    const birthDate = `${1930 + (index % 35)}-${String((index % 12) + 1).padStart(2, '0')}-${String((index % 28) + 1).padStart(2, '0')}`;
    const [first = '', last = ''] = [FIRST_NAMES[index % FIRST_NAMES.length], LAST_NAMES[index % LAST_NAMES.length]];
    // The modulo stays within the list, so the fallback is there for the type checker. The house
    // number below grows with the index, which gives each patient an address of their own.
    const [street, postalCode, city] = STREETS[index % STREETS.length] ?? STREETS[0];
    return patient([first, last], birthDate, {
      // Even numbers are women's, and `FIRST_NAMES` alternates between women and men.
      sequence: 916 + (index % 80),
      resourceId: plainPatientId(index),
      recordNumber: String(2000 + index),
      telephone: `02 000 ${String(20 + Math.floor(index / 100)).padStart(2, '0')} ${String(index % 100).padStart(2, '0')}`,
      addressList: [home(street, String(index + 1), postalCode, city)],
    });
  });

export function addPatients(store: Store, clock: Clock, scale: number) {
  // The named patients come first, so they are created before the ordinary ones whatever the
  // scale.
  const patients = [...Object.values(namedPatients(clock)), ...plainPatients(PLAIN * scale)];
  patients.forEach(each => store.create(PATIENTS, each));
}
