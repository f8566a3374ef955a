import { requireRecord } from '#/core/http/foreignAnswers';
import { ifFound } from '#/core/http/ifFound';
import { SyncResourceType } from '#/foundation/codes/SyncResourceType';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import type { Document } from '#/foundation/records/Document';
import type { Observation } from '#/foundation/records/Observation';
import type { Patient } from '#/foundation/records/Patient';
import type { Visit } from '#/foundation/records/Visit';
import type { WoundCondition } from '#/foundation/records/WoundCondition';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { completePatient } from '#/foundation/util/completeRecords';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import type { TranslationKey } from '#/localisation/i18n';
import { WoundConditionAPI } from '#/data/condition/WoundConditionAPI';
import { CareTeamMemberAPI, RelatedPersonAPI } from '#/data/contactPerson/ContactPersonAPI';
import { PatientAPI } from '#/data/patient/PatientAPI';
import { addUnsentFiles } from '#/data/workList/addUnsentFiles';
import { withoutLocalFiles } from '#/data/workList/prepareVisit';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { VisitMapper, type ApiVisit } from '#/data/workList/VisitMapper';
import { findFilesToSend } from './filesOfChange';
import { holdsAll } from './holdsAll';
import { changeBody, passOnContactPerson, passOnDocuments } from './laterChanges';
import { addLocalIds, passOnObservations, readObservations, sendObservations } from './observationChanges';
import type { ChangedRecords, QueueObject, QueueObjectAction, RecordName, UnsentFile } from './queueObject';
import { sendChange, sendDeletion, sendForRecord, sendPhoto, sendVisit } from './sendChange';

/** All that the queue, the slices and the screens have to know of a kind of change. */
export interface ChangeKind<Name extends RecordName = RecordName> {
  /** The stored records that show it: their slice takes it from `changesRecord('visit')`. */
  record: Name;
  /** The text that tells the nurse what she did. */
  describe: TranslationKey;
  /** The record is gone afterwards. */
  deletes?: boolean;
  /** The visit counts as not executed: what was observed during it goes. */
  endsExecution?: boolean;

  /** Gives the answer's body; fails when the server refuses. */
  send(change: QueueObject<Name>): Promise<unknown>;
  /** The record that the server made of the change, where its answer has one. */
  readAnswer(answer: unknown, change: QueueObject<Name>): ChangedRecords[Name] | undefined;
  /** What the server holds of the record now; nothing when it doesn't know it. */
  readServerCopy(change: QueueObject<Name>): Promise<ChangedRecords[Name] | undefined>;
  /** Whether the server's copy holds all that was sent: then a refused change had been carried out before. */
  isHeldBy(copy: ChangedRecords[Name] | undefined, change: QueueObject<Name>): boolean;

  /** For a later change of the same record, which was made before this one's answer was known. */
  passOn?(later: QueueObject<Name>, answer: ChangedRecords[Name]): QueueObject<Name>;
  /** For every other change that waits, when the server will never know this one. */
  takeOutOf?(other: QueueObject, gone: QueueObject<Name>): QueueObject;
  /** The files on this device that follow once the server has the record. */
  findFiles?(documents: Document[], accepted: ChangedRecords[Name]): UnsentFile[];
  /** The server's record with the files that it doesn't have yet. */
  addFiles?(record: ChangedRecords[Name], files: UnsentFile[]): ChangedRecords[Name];
}

const ifKnown = <Item>(reading: Promise<Item>): Promise<Item | undefined> => ifFound(reading.then(requireRecord<Item>));

/** As a visit travels: the request has that form. */
const toSentForm = (visit?: Visit) => visit && VisitMapper.mapToAPI(withoutLocalFiles(visit));

/** The app makes the id, so nobody else can have made the record. */
const isCreated = (copy: unknown): boolean => copy !== undefined;

const visit = (special: Partial<ChangeKind<'visit'>> = {}): ChangeKind<'visit'> => ({
  record: 'visit',
  describe: 'syncScreen.updateVisit',
  send: sendVisit,
  readAnswer: (answer: ApiVisit) => VisitMapper.mapApiResponseToView(answer),
  readServerCopy: ({ resourceId = '' }) => ifKnown(VisitAPI.findById(resourceId)),
  isHeldBy: (copy, { request, originally }) => holdsAll(toSentForm(copy), request.body, toSentForm(originally)),
  passOn: (later, { documents }) => passOnDocuments(later, documents),
  findFiles: findFilesToSend,
  addFiles: addUnsentFiles,
  ...special,
});

const patient: ChangeKind<'patient'> = {
  record: 'patient',
  describe: 'syncScreen.updatePatient',
  send: sendForRecord,
  readAnswer: (answer?: Patient) => answer && completePatient(answer),
  readServerCopy: ({ resourceId = '' }) => ifKnown(PatientAPI.findById(resourceId)),
  isHeldBy: (copy, { request, originally }) => holdsAll(copy, request.body, originally),
};

const observations: ChangeKind<'observations'> = {
  record: 'observations',
  describe: 'syncScreen.updateObservations',
  send: sendObservations,
  readAnswer: (answer: Observation[], change) => addLocalIds(answer, change),
  readServerCopy: readObservations,
  isHeldBy: (copy, { request, originally }) => holdsAll(copy, request.body, originally),
  passOn: passOnObservations,
};

const contactPerson: ChangeKind<'contactPerson'> = {
  record: 'contactPerson',
  describe: 'syncScreen.updateContactPerson',
  send: sendForRecord,
  readAnswer: (answer: ContactPerson, { localIds }) => ({ ...answer, localId: localIds?.[0] }),
  async readServerCopy({ resourceId, localIds, request: { body } }) {
    if (!body) {
      return undefined;
    }
    const API = body.resourceType === SyncResourceType.CARETEAMMEMBER ? CareTeamMemberAPI : RelatedPersonAPI;
    const people: ContactPerson[] = await API.findAll(body.patientResourceId);
    const person = people.find(other => (resourceId ? other.resourceId === resourceId : holdsAll(other, body)));
    return person && { ...person, localId: localIds?.[0] };
  },
  isHeldBy: (copy, { request, originally }) => holdsAll(copy, request.body, originally),
  passOn: passOnContactPerson,
};

const woundCondition: ChangeKind<'woundCondition'> = {
  record: 'woundCondition',
  describe: 'syncScreen.createWoundCondition',
  send: sendForRecord,
  readAnswer: (answer: WoundCondition) => answer,
  readServerCopy: ({ resourceId = '', request: { body } }) =>
    ifKnown(WoundConditionAPI.findById(body?.patientResourceId ?? '', resourceId)),
  isHeldBy: isCreated,
  // The visits that name it would be refused as well.
  takeOutOf: (other, { resourceId }) =>
    isChangeOf('visit', other) ? changeBody(other, body => VisitUtil.removeWoundCondition(body, resourceId)) : other,
};

const notice: ChangeKind<'nothing'> = {
  record: 'nothing',
  describe: 'syncScreen.patientSelected',
  send: sendChange,
  readAnswer: () => undefined,
  readServerCopy: () => Promise.resolve(undefined),
  isHeldBy: () => false,
};

export const changeKinds = {
  CREATE_VISIT: visit({ describe: 'syncScreen.createVisit', isHeldBy: isCreated }),
  UPDATE_VISIT: visit(),
  EXECUTE_VISIT: visit(),
  CANCEL_VISIT: visit({
    endsExecution: true,
    // It is sent as planned, and what the server takes away with the execution is its own affair.
    isHeldBy: (copy, { request: { body } }) =>
      copy?.status === VisitStatus.CANCELLED && holdsAll(toSentForm({ ...copy, status: VisitStatus.PLANNED }), body),
  }),
  RESET_VISIT: visit({ endsExecution: true, isHeldBy: copy => copy?.status === VisitStatus.PLANNED }),
  DELETE_VISIT: visit({
    describe: 'syncScreen.deleteVisit',
    deletes: true,
    send: sendDeletion,
    readAnswer: () => undefined,
    isHeldBy: copy => copy === undefined,
  }),
  UPDATE_PATIENT: patient,
  // Nothing tells which photo the server has. Sending one twice does no harm, so it is never refused for that.
  UPLOAD_PATIENT_PHOTO: { ...patient, send: sendPhoto, isHeldBy: () => false },
  UPDATE_OBSERVATIONS: observations,
  CREATE_WOUND_OBSERVATIONS: { ...observations, describe: 'syncScreen.createWoundObservations' },
  SET_CONTACT_PERSON_FOR_PATIENT: contactPerson,
  PATIENT_SELECTED: notice,
  CREATE_WOUND_CONDITION: woundCondition,
} satisfies { [Action in QueueObjectAction]: ChangeKind };

/** The name of the record that a kind of change is about. */
export type RecordOf<Action extends QueueObjectAction> = (typeof changeKinds)[Action]['record'];

export const kindOf = <Name extends RecordName>({ action }: QueueObject<Name>) =>
  changeKinds[action] as ChangeKind as ChangeKind<Name>;

export const isChangeOf = <Name extends RecordName>(name: Name, change: QueueObject): change is QueueObject<Name> =>
  kindOf(change).record === name;
