import { SyncResourceType } from '#/foundation/codes/SyncResourceType';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import type { Document } from '#/foundation/records/Document';
import type { Observation } from '#/foundation/records/Observation';
import type { Patient } from '#/foundation/records/Patient';
import type { WoundCondition } from '#/foundation/records/WoundCondition';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import type { TranslationKey } from '#/localisation/i18n';
import { CareTeamMemberAPI, RelatedPersonAPI } from '#/data/contactPerson/ContactPersonAPI';
import { PatientAPI } from '#/data/patient/PatientAPI';
import { addUnsentFiles } from '#/data/workList/addUnsentFiles';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { VisitMapper, type ApiVisit } from '#/data/workList/VisitMapper';
import { findFilesToSend } from './filesOfChange';
import { changeBody, passOnContactPerson, passOnDocuments } from './laterChanges';
import { addLocalIds, passOnObservations, readObservations } from './observationChanges';
import type { ChangedRecords, QueueObject, QueueObjectAction, RecordName, UnsentFile } from './queueObject';
import { sendChange, sendDeletion, sendPhoto } from './sendChange';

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
  /** Whether the server's copy holds what was sent: then a refused change had been carried out before. */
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

const ifKnown = <Item>(reading: Promise<Item>): Promise<Item | undefined> =>
  reading.catch((error: { status?: number }) => {
    if (error.status === 404) {
      return undefined;
    }
    throw error;
  });

const visit = (special: Partial<ChangeKind<'visit'>> = {}): ChangeKind<'visit'> => ({
  record: 'visit',
  describe: 'syncScreen.updateVisit',
  send: sendChange,
  readAnswer: (answer: ApiVisit) => VisitMapper.mapApiResponseToView(answer),
  readServerCopy: ({ resourceId = '' }) => ifKnown(VisitAPI.findById(resourceId)),
  isHeldBy: () => false,
  passOn: (later, { documents }) => passOnDocuments(later, documents),
  findFiles: findFilesToSend,
  addFiles: addUnsentFiles,
  ...special,
});

const patient: ChangeKind<'patient'> = {
  record: 'patient',
  describe: 'syncScreen.updatePatient',
  send: sendChange,
  readAnswer: (answer?: Patient) => answer,
  readServerCopy: ({ resourceId = '' }) => ifKnown(PatientAPI.findById(resourceId)),
  isHeldBy: () => false,
};

const observations: ChangeKind<'observations'> = {
  record: 'observations',
  describe: 'syncScreen.updateObservations',
  send: sendChange,
  readAnswer: (answer: Observation[], change) => addLocalIds(answer, change),
  readServerCopy: readObservations,
  isHeldBy: () => false,
  passOn: passOnObservations,
};

const contactPerson: ChangeKind<'contactPerson'> = {
  record: 'contactPerson',
  describe: 'syncScreen.updateContactPerson',
  send: sendChange,
  readAnswer: (answer: ContactPerson, { localIds }) => ({ ...answer, localId: localIds?.[0] }),
  async readServerCopy({ resourceId, request: { body } }) {
    if (!resourceId || !body) {
      return undefined;
    }
    const API = body.resourceType === SyncResourceType.CARETEAMMEMBER ? CareTeamMemberAPI : RelatedPersonAPI;
    const people: ContactPerson[] = await API.findAll(body.patientResourceId);
    return people.find(person => person.resourceId === resourceId);
  },
  isHeldBy: () => false,
  passOn: passOnContactPerson,
};

const woundCondition: ChangeKind<'woundCondition'> = {
  record: 'woundCondition',
  describe: 'syncScreen.createWoundCondition',
  send: sendChange,
  readAnswer: (answer: WoundCondition) => answer,
  readServerCopy: () => Promise.resolve(undefined),
  isHeldBy: () => false,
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
  CREATE_VISIT: visit({ describe: 'syncScreen.createVisit', isHeldBy: copy => copy !== undefined }),
  UPDATE_VISIT: visit(),
  EXECUTE_VISIT: visit({
    isHeldBy: (copy, { request: { body: sent } }) =>
      copy !== undefined &&
      copy.status === sent?.status &&
      copy.executor?.resourceId === sent.executor?.resourceId &&
      copy.executionDateTime === sent.executionDateTime,
  }),
  CANCEL_VISIT: visit({ endsExecution: true }),
  RESET_VISIT: visit({ endsExecution: true }),
  DELETE_VISIT: visit({
    describe: 'syncScreen.deleteVisit',
    deletes: true,
    send: sendDeletion,
    readAnswer: () => undefined,
  }),
  UPDATE_PATIENT: patient,
  UPLOAD_PATIENT_PHOTO: { ...patient, send: sendPhoto },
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
