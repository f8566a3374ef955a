/*
 * Checks the data on an identity card against a stored patient in two ways. The `matches` methods
 * answer yes or no and log a fixed warning on a mismatch, while the `compare` methods return the
 * names of the differing fields. Personal data and address are handled apart, and nothing is
 * changed or kept between calls.
 */
import { BELGIUM } from '#/foundation/records/Address';
import type { EidData } from '#/foundation/records/EidData';
import type { Patient, PatientAddress } from '#/foundation/records/Patient';
import type { ZipCity } from '#/foundation/records/ZipCity';
import { AddressUtil } from './AddressUtil';
import { PatientUtil } from './PatientUtil';
import { SsinUtil } from './SsinUtil';
import { Transformer } from './Transformer';

type PatientField = 'firstName' | 'lastName' | 'gender' | 'birthDate' | 'ssin';
type AddressField = 'box' | 'street' | 'number' | 'city' | 'country' | 'postalCode';
type Addressed = Pick<Patient, 'addressList'>;

const ADDRESS_FIELDS: AddressField[] = ['box', 'street', 'number', 'city', 'country', 'postalCode'];

/** Postal codes of the same area start with the same two digits. */
const areaOf = (postalCode: string = '') => postalCode.slice(0, 2);

/** Compares a card with a patient. Personal data must not appear in the log. */
export const EidDataComparer = {
  // Without `compareSsin` the two numbers may differ, but gender and birth date are still derived
  // from the card's `ssin`, so a number that implies another birth date fails either way.
  patientMatchesWithEidData(patient: Patient, { firstName, lastName, ssin }: EidData, compareSsin = true): boolean {
    const matches =
      patient.firstName === firstName &&
      patient.lastName === lastName &&
      (!compareSsin || patient.ssin === ssin) &&
      patient.gender === SsinUtil.getGenderFromSsin(ssin) &&
      patient.birthDate === SsinUtil.getBirthdateFromSsin(ssin);
    if (!matches) {
      console.warn('[EidDataComparer] Eid data does not match patient');
    }
    return matches;
  },

  /** An address that can't be parsed counts as a match. */
  domicileMatchesWithEidAddress(patient: Addressed, { address, postalCode }: EidData): boolean {
    const onCard = AddressUtil.splitAddressString(address.trimEnd());
    if (!onCard) {
      return true;
    }
    // Once the card's address is parsed, a patient without a domicile is a mismatch. A missing box
    // equals an empty one, and the city isn't compared. Postal codes 1000 and 1020 match, as both
    // give area "10".
    const domicile = PatientUtil.getDomicile(patient);
    const matches =
      domicile !== undefined &&
      domicile.street === onCard.street &&
      domicile.number === onCard.number &&
      (domicile.box || undefined) === (onCard.box || undefined) &&
      areaOf(domicile.postalCode) === areaOf(postalCode);
    if (!matches) {
      console.warn('[EidDataComparer] Eid address does not match domicile');
    }
    return matches;
  },

  /** Returns the fields that differ from the card; for a new patient, all of them. */
  compareWithPatient({ firstName, lastName, gender, ssin }: EidData, patient?: Patient): PatientField[] {
    // Birth date comes from the number, but gender from the card's own field, converted to the
    // patient's notation first.
    const onCard: [PatientField, string][] = [
      ['firstName', firstName],
      ['lastName', lastName],
      ['gender', PatientUtil.getGenderType(gender)],
      ['birthDate', SsinUtil.getBirthdateFromSsin(ssin)],
      ['ssin', ssin],
    ];
    return onCard.filter(([field, value]) => !patient || patient[field] !== value).map(([field]) => field);
  },

  compareWithDomicile(eidData: EidData, zipCities: readonly ZipCity[], patient?: Addressed): AddressField[] {
    const onCard: Partial<PatientAddress> = Transformer.transformDomicile(eidData, patient, zipCities, BELGIUM) ?? {};
    const domicile: Partial<PatientAddress> = PatientUtil.getDomicile(patient) ?? {};
    // Fields that are empty on one side and missing on the other count as equal. Postal codes are
    // compared in full here, so 1000 against 1020 is reported.
    return ADDRESS_FIELDS.filter(field => (onCard[field] || undefined) !== (domicile[field] || undefined));
  },
};
