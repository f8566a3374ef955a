import type { RootState } from '#/core/store/RootState';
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
import { containsAll } from '#/foundation/util/containsAll';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { i18n, type TranslationKey } from '#/localisation/i18n';
import { WoundConditionAPI } from '#/data/condition/WoundConditionAPI';
import { CareTeamMemberAPI, RelatedPersonAPI } from '#/data/contactPerson/ContactPersonAPI';
import { PatientAPI } from '#/data/patient/PatientAPI';
import { withoutLocalFiles } from '#/data/workList/prepareVisit';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { VisitMapper, type ApiVisit } from '#/data/workList/VisitMapper';
import { findFilesToSend } from './filesOfChange';
import {
  describeContactPerson,
  describeObservations,
  describePatient,
  describeVisit,
  describeWound,
} from './describeInput';
import { changeBody, passOnContactPerson, passOnDocuments } from './laterChanges';
import { addLocalIds, passOnObservations, readObservations, sendObservations } from './observationChanges';
import type { ChangedRecords, QueueObject, QueueObjectAction, RecordName, UnsentFile } from './queueObject';
import { sendChange, sendDeletion, sendForRecord, sendPhoto, sendVisit } from './sendChange';

/** Everything that depends on the kind of a change. */
interface ChangeKind<Name extends RecordName = RecordName> {
  /** The slice of these records applies the change: see `changesRecord`. */
  record: Name;
  /** The translation key of its description. */
  describe: TranslationKey;
  /**
   * Lists what the nurse has changed, a line for each field, so that she can enter it again. `entered` is the record as
   * she left it, if she has changed it again later.
   */
  describeInput(change: QueueObject<Name>, state: RootState, entered?: ChangedRecords[Name]): string[];
  deletes?: boolean;
  /** Observations made during the visit are deleted with its execution. */
  endsExecution?: boolean;

  /** Returns the body of the answer. */
  send(change: QueueObject<Name>): Promise<unknown>;
  /** Returns the saved record, if the answer contains it. */
  readAnswer(answer: unknown, change: QueueObject<Name>): ChangedRecords[Name] | undefined;
  /** Reads the server's current record, if it exists. */
  readServerCopy(change: QueueObject<Name>): Promise<ChangedRecords[Name] | undefined>;
  /** Returns whether the server's copy already contains the change, because an earlier attempt had succeeded. */
  isAppliedTo(copy: ChangedRecords[Name] | undefined, change: QueueObject<Name>): boolean;

  /** Adds the server's new ids to a later change of the same record, which was queued without them. */
  passOn?(later: QueueObject<Name>, answer: ChangedRecords[Name]): QueueObject<Name>;
  /** Removes references to this change's record from the other queued changes, after it was refused or undone. */
  removeReferences?(other: QueueObject, gone: QueueObject<Name>): QueueObject;
  /** Returns the files to upload once the record is accepted. */
  findFiles?(documents: Document[], accepted: ChangedRecords[Name], mergedInto?: string): UnsentFile[];
}

const ifKnown = <Item>(reading: Promise<Item>): Promise<Item | undefined> => ifFound(reading.then(requireRecord<Item>));

const toRequestBody = (visit?: Visit) => visit && VisitMapper.mapToAPI(withoutLocalFiles(visit));

/** The app creates the id, so a record with this id can only come from this change. */
const isCreated = (copy: unknown): boolean => copy !== undefined;

const visit = (special: Partial<ChangeKind<'visit'>> = {}): ChangeKind<'visit'> => ({
  record: 'visit',
  describe: 'syncScreen.updateVisit',
  describeInput: ({ request: { body }, documents, originally }, state, entered) =>
    describeVisit(entered ?? { ...body!, documents }, originally, state),
  send: sendVisit,
  readAnswer: (answer: ApiVisit) => VisitMapper.mapApiResponseToView(answer),
  readServerCopy: ({ resourceId = '' }) => ifKnown(VisitAPI.findById(resourceId)),
  isAppliedTo: (copy, { request, originally }) =>
    containsAll(toRequestBody(copy), request.body, toRequestBody(originally)),
  passOn: (later, { documents }) => passOnDocuments(later, documents),
  findFiles: findFilesToSend,
  ...special,
});

const patient: ChangeKind<'patient'> = {
  record: 'patient',
  describe: 'syncScreen.updatePatient',
  describeInput: ({ request: { body }, originally }, state) => describePatient(body!, originally, state),
  send: sendForRecord,
  readAnswer: (answer?: Patient) => answer && completePatient(answer),
  readServerCopy: ({ resourceId = '' }) => ifKnown(PatientAPI.findById(resourceId)),
  isAppliedTo: (copy, { request, originally }) => containsAll(copy, request.body, originally),
};

const observations: ChangeKind<'observations'> = {
  record: 'observations',
  describe: 'syncScreen.updateObservations',
  describeInput: ({ request: { body }, originally }) => describeObservations(body, originally),
  send: sendObservations,
  readAnswer: (answer: Observation[], change) => addLocalIds(answer, change),
  readServerCopy: readObservations,
  isAppliedTo: (copy, { request, originally }) => containsAll(copy, request.body, originally),
  passOn: passOnObservations,
};

const contactPerson: ChangeKind<'contactPerson'> = {
  record: 'contactPerson',
  describe: 'syncScreen.updateContactPerson',
  describeInput: ({ request: { body }, originally }, state) => describeContactPerson(body!, originally, state),
  send: sendForRecord,
  readAnswer: (answer: ContactPerson, { localIds }) => ({ ...answer, localId: localIds?.[0] }),
  async readServerCopy({ resourceId, localIds, request: { body } }) {
    if (!body) {
      return undefined;
    }
    const API = body.resourceType === SyncResourceType.CARETEAMMEMBER ? CareTeamMemberAPI : RelatedPersonAPI;
    const people: ContactPerson[] = await API.findAll(body.patientResourceId);
    const person = people.find(other => (resourceId ? other.resourceId === resourceId : containsAll(other, body)));
    return person && { ...person, localId: localIds?.[0] };
  },
  isAppliedTo: (copy, { request, originally }) => containsAll(copy, request.body, originally),
  passOn: passOnContactPerson,
};

const woundCondition: ChangeKind<'woundCondition'> = {
  record: 'woundCondition',
  describe: 'syncScreen.createWoundCondition',
  describeInput: ({ request: { body }, originally }, state) => describeWound(body!, originally, state),
  send: sendForRecord,
  readAnswer: (answer: WoundCondition) => answer,
  readServerCopy: ({ resourceId = '', request: { body } }) =>
    ifKnown(WoundConditionAPI.findById(body?.patientResourceId ?? '', resourceId)),
  isAppliedTo: isCreated,
  // Otherwise, visits that refer to the refused wound would be refused too.
  removeReferences: (other, { resourceId }) =>
    isChangeOf('visit', other) ? changeBody(other, body => VisitUtil.removeWoundCondition(body, resourceId)) : other,
};

const notice: ChangeKind<'nothing'> = {
  record: 'nothing',
  describe: 'syncScreen.patientSelected',
  describeInput: () => [],
  send: sendChange,
  readAnswer: () => undefined,
  readServerCopy: () => Promise.resolve(undefined),
  isAppliedTo: () => false,
};

export const changeKinds = {
  CREATE_VISIT: visit({ describe: 'syncScreen.createVisit', isAppliedTo: isCreated }),
  UPDATE_VISIT: visit(),
  EXECUTE_VISIT: visit(),
  CANCEL_VISIT: visit({
    endsExecution: true,
    // The request contains the status "planned". The server deletes the execution, so that isn't compared.
    isAppliedTo: (copy, { request: { body } }) =>
      copy?.status === VisitStatus.CANCELLED &&
      containsAll(toRequestBody({ ...copy, status: VisitStatus.PLANNED }), body),
  }),
  RESET_VISIT: visit({
    // She may have executed it again since.
    describeInput: ({ originally }, state, entered) => [
      i18n.t('cancelVisitScreen.resetVisit'),
      ...(entered ? describeVisit(entered, originally, state) : []),
    ],
    endsExecution: true,
    isAppliedTo: copy => copy?.status === VisitStatus.PLANNED,
  }),
  DELETE_VISIT: visit({
    describe: 'syncScreen.deleteVisit',
    describeInput: () => [],
    deletes: true,
    endsExecution: true,
    send: sendDeletion,
    readAnswer: () => undefined,
    isAppliedTo: copy => copy === undefined,
  }),
  UPDATE_PATIENT: patient,
  // The server doesn't tell which photo it has. Sending one twice does no harm.
  UPLOAD_PATIENT_PHOTO: {
    ...patient,
    describeInput: () => [i18n.t('syncScreen.photo')],
    send: sendPhoto,
    isAppliedTo: () => false,
  },
  UPDATE_OBSERVATIONS: observations,
  CREATE_WOUND_OBSERVATIONS: { ...observations, describe: 'syncScreen.createWoundObservations' },
  SET_CONTACT_PERSON_FOR_PATIENT: contactPerson,
  PATIENT_SELECTED: notice,
  CREATE_WOUND_CONDITION: woundCondition,
} satisfies { [Action in QueueObjectAction]: ChangeKind };

export type RecordOf<Action extends QueueObjectAction> = (typeof changeKinds)[Action]['record'];

export const kindOf = <Name extends RecordName>({ action }: QueueObject<Name>) =>
  changeKinds[action] as ChangeKind as ChangeKind<Name>;

export const isChangeOf = <Name extends RecordName>(name: Name, change: QueueObject): change is QueueObject<Name> =>
  kindOf(change).record === name;
