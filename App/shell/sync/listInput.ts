/*
 * Turns a queued change back into readable lines of a label and a value, leaving out what was the
 * same before the change. Each kind of record has a function that lists its fields as pairs;
 * `compare` runs it on the new record and on the earlier copy and keeps the lines that differ.
 * Observations are compared in the same way, but bring their own labels. Because the comparison is
 * made on finished text, the wording of a line also decides whether it counts as changed.
 */
import { selectRelationshipDescription } from '#/core/referenceData/referenceDataSelectors';
import type { RootState } from '#/core/store/RootState';
import { isChangeOf } from '#/data/outbox/changeKinds';
import type { ChangedRecords, QueueObject } from '#/data/outbox/queueObject';
import { genderTranslationKeyMapping } from '#/foundation/codes/GenderType';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { exceptionTranslationKeys } from '#/foundation/codes/VisitExceptions';
import type { Address } from '#/foundation/records/Address';
import type { CodeableConcept } from '#/foundation/records/CodeableConcept';
import { AddressUtil } from '#/foundation/util/AddressUtil';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { IdentityValidationUtil } from '#/foundation/util/IdentityValidationUtil';
import { ObservationFormatter } from '#/foundation/util/ObservationFormatter';
import { i18n, type TranslationKey } from '#/localisation/i18n';

/** The fields that the nurse can fill in, as she reads them in their form. */
type Texts = [TranslationKey, string | undefined][];

/**
 * The comma is there even if one of the parts is empty.
 */
const formatAddress = (address?: Address) =>
  [AddressUtil.getAddressStreet(address), AddressUtil.getPostalCodeAndCityString(address)].join(', ');

/**
 * Takes a partial record because `compare` also calls it with an empty object when there is no
 * earlier copy.
 */
const describePatient = (patient: Partial<ChangedRecords['patient']>): Texts => {
  // The position decides the label: the first address is the domicile and the rest are care
  // addresses. An address that moves from second to first place therefore shows up as changed.
  const [domicile, ...others] = patient.addressList ?? [];
  // A missing or unknown code gives no translation, and so the same line as an empty field.
  const gender = genderTranslationKeyMapping.find(([code]) => code === patient.gender)?.[1];
  return [
    ['createPatientForm.lastName', patient.lastName],
    ['createPatientForm.firstName', patient.firstName],
    ['createPatientForm.SSIN.label', patient.ssin],
    ['createPatientForm.gender', gender && i18n.t(gender)],
    ['patientDetailScreen.dateOfBirth', DateFormatter.formatToStandardDate(patient.birthDate)],
    ['patientDetailScreen.telephone', patient.telephone],
    ['patientDetailScreen.cellphone', patient.cellphone],
    ['patientDetailScreen.notes', patient.notes],
    ['patientDetailScreen.domicile', domicile && formatAddress(domicile)],
    ...others.map((address): Texts[number] => [
      'patientDetailScreen.careAddress',
      [address.description, formatAddress(address)].join(', '),
    ]),
  ];
};

/**
 * Needs the state because the relation is described from reference data. The check on
 * `resourceType` keeps the empty object of a missing earlier copy away from that selector.
 */
const describeContactPerson = (person: Partial<ChangedRecords['contactPerson']>, state: RootState): Texts => [
  ['createPatientForm.lastName', person.lastName],
  ['createPatientForm.firstName', person.firstName],
  ['contactPersonFormScreen.telephone', person.telephone],
  ['contactPersonFormScreen.cellphone', person.cellphone],
  [
    'contactPersonFormScreen.relation',
    person.resourceType && selectRelationshipDescription(state)(person as ChangedRecords['contactPerson']),
  ],
];

/**
 * The acts appear in three lines: all of them, the executed ones and those not executed. With A
 * executed and B not, these read "A, B", "A" and "B"; an act in another status is found in the
 * first line alone.
 */
const describeVisit = (visit: Partial<ChangedRecords['visit']>): Texts => {
  const { interventions = [], documents = [], executionDateTime, identityValidation, exceptionalEventType } = visit;
  // Called without a status it lists each act. An empty result becomes a dash later, in `toLines`.
  const listActs = (...statuses: InterventionStatus[]) =>
    interventions
      .filter(({ status }) => statuses.length === 0 || statuses.includes(status))
      .map(({ code }) => code.description)
      .join(', ');
  // For the reason of a cancellation, free text goes before the codes. Since `??` looks at absence
  // alone, an empty text still wins from them.
  return [
    ['date', DateFormatter.formatToStandardDate(visit.date)],
    ['visitForm.time', visit.time],
    ['visitForm.location', visit.location?.description],
    ['visitForm.interventions', listActs()],
    ['visitTabScreen.executed', listActs(InterventionStatus.EXECUTED)],
    ['visitTabScreen.notExecuted', listActs(InterventionStatus.NOT_EXECUTED)],
    [
      'syncScreen.executedAt',
      executionDateTime && DateFormatter.formatToReadableDateTime(DateUtil.newDate(executionDateTime)),
    ],
    [
      'visitTabScreen.identityValidation',
      identityValidation && i18n.t(IdentityValidationUtil.getIdentityValidationTypeTranslationKey(identityValidation)),
    ],
    ['visitTabScreen.addNotes', visit.note],
    [
      'visitTabScreen.document',
      documents.flatMap(({ attachment }) => attachment?.map(({ fileName }) => fileName) ?? []).join(', '),
    ],
    ['visitTabScreen.exceptions', exceptionalEventType && i18n.t(exceptionTranslationKeys[exceptionalEventType])],
    [
      'cancelVisitScreen.reasonOfCancel',
      visit.statusReasonCodeText ?? visit.statusReasonCodes?.map(({ display }) => display).join(', '),
    ],
  ];
};

const textOf = (concept?: CodeableConcept) => concept?.codeText;

const describeWound = (wound: Partial<ChangedRecords['woundCondition']>): Texts => [
  ['carePlanScreen.woundcareInfo.woundDate', DateFormatter.formatToStandardDate(wound.onsetDate)],
  ['carePlanScreen.woundcareInfo.woundOrigin', textOf(wound.cause)],
  ['carePlanScreen.woundcareInfo.woundType', textOf(wound.identification)],
  ['carePlanScreen.woundcareInfo.woundLocation', textOf(wound.location)],
  ['carePlanScreen.woundcareInfo.woundDescription', wound.note],
];

/**
 * Missing, empty and blank values all become a dash, so going from one to another doesn't count as
 * a change.
 */
const toLines = (texts: Texts): string[] => texts.map(([label, text]) => `${i18n.t(label)}: ${text?.trim() || '–'}`);

/** Returns the lines that a record has and its earlier copy hasn't. */
function compare<Item>(record: Item, former: Item | undefined, describe: (item: Partial<Item>) => Texts): string[] {
  // Without an earlier copy the fixed lines hold dashes, so a new record yields just the fields
  // that were filled in. A field that she cleared is listed with a dash, but a care address that
  // she removed gives no line, as only lines of the new record are returned.
  const before = new Set(toLines(describe(former ?? {})));
  return toLines(describe(record)).filter(line => !before.has(line));
}

/** Returns what the nurse entered with a change, a line for each field, so that she can enter it again. */
export function listInput(change: QueueObject, state: RootState): string[] {
  // A file or a change without a body has no fields to enter again.
  if (change.file || !change.request.body) {
    return [];
  }
  if (isChangeOf('observations', change)) {
    // A list rather than one record, so it can't go through `compare`. The default covers new
    // measurements, which have nothing before them.
    const describe = (list: ChangedRecords['observations'] = []) =>
      list.map(observation => `${observation.codeText}: ${ObservationFormatter.format(observation)}`);
    // If 70 kg was there before and 72 kg is there now under the same label, only the line with 72
    // kg remains.
    const before = new Set(describe(change.originally));
    return describe(change.request.body).filter(line => !before.has(line));
  }
  if (isChangeOf('visit', change)) {
    // The documents are kept beside the request and have to be put back, or the line with file
    // names would miss them. Spread last, they replace any in the body.
    const { request, documents, originally } = change;
    return compare({ ...request.body!, documents }, originally, describeVisit);
  }
  if (isChangeOf('patient', change)) {
    return compare(change.request.body!, change.originally, describePatient);
  }
  if (isChangeOf('contactPerson', change)) {
    // Wrapped because `compare` passes nothing but the record, while this description needs the
    // state too.
    return compare(change.request.body!, change.originally, person => describeContactPerson(person, state));
  }
  // Any other kind of change gives an empty list.
  return isChangeOf('woundCondition', change) ? compare(change.request.body!, change.originally, describeWound) : [];
}
