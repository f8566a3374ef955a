/*
 * Merges the data read from an identity card into a patient record, and builds interventions from
 * chosen care acts. For a patient, values on the card win unless they are blank, and the national
 * number supplies the birth date and, if the card has no gender, the gender as well. For a
 * domicile, the address line is split first, then a municipality is chosen from the given list,
 * with the stored domicile as first choice. Nothing here changes its arguments or keeps state, so
 * callers must use the returned objects.
 */
import { randomUUID } from '#/device/uuid';
import { GenderType } from '#/foundation/codes/GenderType';
import { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import type { CarePlan } from '#/foundation/records/CarePlan';
import type { EidData } from '#/foundation/records/EidData';
import type { Intervention } from '#/foundation/records/Intervention';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import { defaultPatientCreateRequest, defaultPatientDomicile } from '#/foundation/records/Patient';
import type { Patient, PatientAddress, PatientCreateRequest } from '#/foundation/records/Patient';
import type { Visit } from '#/foundation/records/Visit';
import { describeWoundCondition } from '#/foundation/records/WoundCondition';
import type { ZipCity } from '#/foundation/records/ZipCity';
import { AddressUtil } from './AddressUtil';
import { PatientUtil } from './PatientUtil';
import { SsinUtil } from './SsinUtil';
import { isBlank, isNotBlank, matches } from './TextUtil';

/**
 * The narrow types let callers pass an object with just the field that is read, instead of a whole
 * visit or patient.
 */
type WithExecutor = Pick<Visit, 'executor'>;
type WithAddresses = Pick<Patient, 'addressList'>;

/**
 * These types only count when the length of the card number doesn't settle the matter.
 */
const EID_CARD_DOCUMENT_TYPES = [1, 6, 7];

/**
 * The length of the card number goes before the type that the card reports: a number of 12
 * characters gives an eID card even for type 2.
 */
const transformDocumentType = (docTypeInt: number, cardNumber?: string): IdentityDocumentType => {
  switch (cardNumber?.length) {
    case 12:
      return IdentityDocumentType.EID_CARD;
    case 10:
      // The comparison is case-sensitive: "B123456748" is a foreigner card, "b123456748" an ISI+
      // card.
      return cardNumber.startsWith('B') ? IdentityDocumentType.FOREIGNER_CARD : IdentityDocumentType.ISIPLUS_CARD;
    case 9:
      return IdentityDocumentType.FOREIGNER_CARD;
    default:
      return EID_CARD_DOCUMENT_TYPES.includes(docTypeInt)
        ? IdentityDocumentType.EID_CARD
        : IdentityDocumentType.FOREIGNER_CARD;
  }
};

/** Returns the patient with the card's data. Blank values on the card are ignored. */
function transformPatient(eidData: EidData | undefined, patient: Patient, nationality?: string): Patient;
/**
 * Without a complete patient to start from, the result is only known to be a create request.
 */
function transformPatient(
  eidData?: EidData,
  patient?: Patient | PatientCreateRequest,
  nationality?: string,
): PatientCreateRequest;
function transformPatient(
  eidData?: EidData,
  patient: Patient | PatientCreateRequest = defaultPatientCreateRequest(),
  nationality?: string,
): Patient | PatientCreateRequest {
  if (!eidData) {
    return patient;
  }
  // The spread comes first, so that fields a card doesn't have, such as the address list, survive.
  // An invalid national number gives an empty birth date, and `||` then keeps the stored one.
  return {
    ...patient,
    firstName: isBlank(eidData.firstName) ? patient.firstName : eidData.firstName,
    lastName: isBlank(eidData.lastName) ? patient.lastName : eidData.lastName,
    gender: genderOf(eidData) ?? patient.gender ?? GenderType.UNKNOWN,
    birthDate: SsinUtil.getBirthdateFromSsin(eidData.ssin) || patient.birthDate,
    ssin: isBlank(eidData.ssin) ? patient.ssin : eidData.ssin,
    nationality: nationality || patient.nationality,
  };
}

/**
 * Undefined means that the card tells nothing, and the caller keeps the stored gender. An unknown
 * letter is different: it gives UNKNOWN, which replaces the stored gender. The validity check is
 * needed for that reason too, because `getGenderFromSsin` returns UNKNOWN for an invalid number.
 */
const genderOf = ({ gender, ssin }: EidData) => {
  if (isNotBlank(gender)) {
    return PatientUtil.getGenderType(gender);
  }
  return SsinUtil.isValidSSIN(ssin) ? SsinUtil.getGenderFromSsin(ssin) : undefined;
};

/**
 * The search for the municipality and the domicile itself both split the line here, so they
 * compare the same street and number.
 */
const splitCardAddress = ({ address }: EidData) => AddressUtil.splitAddressString(address.trimEnd());

/**
 * Tries the stored domicile, a unique postal code, the exact city name and the sub-municipality in
 * the address, in that order. Returns undefined rather than guess between several candidates.
 */
const transformZipCity = (
  eidData: EidData,
  patient: WithAddresses | undefined,
  zipCities: readonly ZipCity[],
): ZipCity | undefined => {
  // This goes first because a card may name the city in another language: with a stored "1000
  // Brussel", a card with "1000 Bruxelles" changes nothing.
  const present = presentZipCity(eidData, patient, zipCities);
  if (present) {
    return present;
  }

  const candidates = zipCities.filter(({ zip }) => zip === eidData.postalCode);
  // A single candidate is accepted without a look at the city on the card.
  if (candidates.length === 1) {
    return candidates[0];
  }
  console.log(
    `[Transformer#transformZipCity] Could not find singular matching city for postal code. Found ${candidates.length} matches`,
  );

  // The name must be equal to the letter, including case and accents.
  const namesake = candidates.find(({ description }) => description === eidData.city);
  if (namesake) {
    return namesake;
  }
  console.log('[Transformer#transformZipCity] Could not find matching city based on description');

  const subMunicipality = AddressUtil.getSubMunicipality(eidData.address);
  if (isBlank(subMunicipality)) {
    console.log('[Transformer#transformZipCity] No sub municipality found in address');
    return undefined;
  }
  // This comparison ignores case and accents, so "WEPION" finds "Wépion". It also accepts a part
  // of a name, so several candidates can match, and then none is chosen.
  const named = candidates.filter(({ description }) => matches(description, subMunicipality));
  if (named.length === 1) {
    return named[0];
  }
  console.log(`[Transformer#transformZipCity] ${named.length} matches found based on sub municipality`);
  return undefined;
};

/**
 * Returns the municipality of the patient's domicile, unless the card contradicts it. Another postal code of the same
 * area means that the patient has moved, unless street and number are unchanged.
 */
const presentZipCity = (eidData: EidData, patient: WithAddresses | undefined, zipCities: readonly ZipCity[]) => {
  const domicile = PatientUtil.getDomicile(patient);
  if (!domicile) {
    return undefined;
  }
  const present = zipCities.find(
    ({ zip, description }) => zip === domicile.postalCode && description === domicile.city,
  );
  // The first two digits stand for the area: 1000 and 1040 share 10, 2000 doesn't. If the stored
  // domicile isn't in the list, the left side is undefined and this returns as well.
  if (present?.zip.slice(0, 2) !== eidData.postalCode.slice(0, 2)) {
    return undefined;
  }

  const onCard = splitCardAddress(eidData);
  // The number must be present, otherwise two missing numbers would count as equal.
  const isSameHouse =
    onCard?.number !== undefined && onCard.number === domicile.number && onCard.street === domicile.street;
  return present?.zip === eidData.postalCode || isSameHouse ? present : undefined;
};

const transformDomicile = (
  eidData: EidData,
  patient: WithAddresses | undefined,
  zipCities: readonly ZipCity[],
  country?: string,
): PatientAddress | undefined => {
  if (!eidData.address) {
    return undefined;
  }

  const onCard = splitCardAddress(eidData);
  if (!onCard) {
    // Don't log the address: the log is sent with problem reports.
    console.log('[Transformer] Could not split address');
    return undefined;
  }
  // If no municipality is found, the domicile is still returned, with its postal code and city
  // undefined.
  const zipCity = transformZipCity(eidData, patient, zipCities);
  const present = PatientUtil.getDomicile(patient);
  // An empty stored box counts as no box. The postal code is compared with the chosen
  // municipality, not with the card, because an unchanged house may keep its stored postal code.
  const isSameHome =
    present?.street === onCard.street &&
    present?.number === onCard.number &&
    (present?.box || undefined) === onCard.box &&
    present?.postalCode === zipCity?.zip;
  // Built from the defaults and not from the stored domicile, so of the stored fields only the
  // room can be carried over directly.
  return {
    ...defaultPatientDomicile(country),
    street: onCard.street,
    number: onCard.number,
    box: onCard.box,
    // Cards don't contain the room.
    ...(isSameHome && present?.room && { room: present.room }),
    postalCode: zipCity?.zip,
    city: zipCity?.description,
  };
};

/**
 * Each call creates a new identifier, so converting the same care act twice gives two separate
 * interventions. The visit's executor also becomes the responsible nurse.
 */
const transformIntervention = (
  code: InterventionConcept,
  visit?: WithExecutor,
  woundConditionResourceId?: string,
  woundConditionDescription?: string,
  carePlanResourceId?: string,
  status: InterventionStatus = InterventionStatus.PLANNED,
): Intervention => ({
  resourceId: randomUUID(),
  status,
  code,
  executor: visit?.executor,
  responsibleNurse: visit?.executor,
  woundConditionResourceId,
  woundConditionDescription,
  carePlanResourceId,
  prescriptionResourceId: code.prescriptionResourceId,
  interventionRequest: code.interventionRequest,
  interventionRequestResourceId: code.interventionRequest?.resourceId,
});

const transformInterventions = (
  codes: readonly InterventionConcept[],
  visit?: WithExecutor,
  carePlans: readonly CarePlan[] = [],
): Intervention[] =>
  codes.map(code => {
    const { interventionRequest, woundCondition } = code;
    // The care act doesn't name its plan, so the plan is found through the request that both refer
    // to. The first plan that contains the request wins.
    const carePlan =
      interventionRequest &&
      carePlans.find(plan =>
        plan.interventionRequests?.some(({ resourceId }) => resourceId === interventionRequest.resourceId),
      );
    return transformIntervention(
      code,
      visit,
      woundCondition?.resourceId,
      woundCondition && describeWoundCondition(woundCondition),
      carePlan?.resourceId,
    );
  });

/** Converts a card's data into patient data, and the care acts chosen for a visit into interventions. */
export const Transformer = {
  transformDocumentType,
  transformPatient,
  transformZipCity,
  transformDomicile,
  transformIntervention,
  transformInterventions,
};
