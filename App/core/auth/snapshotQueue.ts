import type { EnvironmentType } from '#/foundation/codes/EnvironmentType';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import type { Observation } from '#/foundation/records/Observation';
import type { Patient } from '#/foundation/records/Patient';
import type { Visit } from '#/foundation/records/Visit';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';
import { selectEnvironment } from '#/core/config/configSelectors';
import type { RootState } from '#/core/store/RootState';
import { selectPersonId } from '#/core/user/userSelectors';

type SyncState = RootState['sync'];

/** What a nurse hasn't sent yet, kept on this device for her next sign-in to the same environment. */
export interface HeldQueue {
  danteroPersonId: string;
  environment: EnvironmentType;
  /** When she left. Absent in queues stored by earlier versions. */
  since?: string;
  queue: SyncState['queue'];
  /** Changes that were being sent, with the records as she made them. Absent in queues stored by earlier versions. */
  sending?: SyncState['sending'];
  failedQueueEntries: SyncState['failedQueueEntries'];
  unsentFiles: SyncState['unsentFiles'];
  /** What she entered in visits and hasn't saved. Absent in queues stored by earlier versions. */
  drafts?: RootState['visit']['drafts'];
  /** Absent in queues stored by earlier versions. */
  keptForms?: RootState['keptForms']['forms'];
  /** The records of these changes and drafts as she left them: until all is sent, the server has older ones. */
  records?: {
    visits: Visit[];
    patients: Patient[];
    contactPersons: ContactPerson[];
    /** Observations of the changed visits that the server already has. Absent in queues stored by earlier versions. */
    observations?: Observation[];
  };
}

function findChangedRecords({ workList, patient, contactPerson, visit, keptForms, observation, sync }: RootState) {
  const queued = sync.queue.flatMap(({ resourceId, localIds = [] }) => [resourceId, ...localIds]);
  const refused = sync.failedQueueEntries.map(({ entered }) => entered?.resourceId);
  const unfinished = keptForms.forms.map(({ visitResourceId }) => visitResourceId);
  const drafted = Object.entries(visit.drafts).map(([id, { savedAs }]) => savedAs ?? id);
  const ids = new Set([...queued, ...refused, ...drafted, ...unfinished].filter(Boolean));
  const isChanged = ({ resourceId, localId }: { resourceId?: string; localId?: string }) =>
    ids.has(resourceId) || ids.has(localId);
  return {
    visits: WorkListUtil.getAllVisits(workList.workList).filter(isChanged),
    patients: patient.patients.filter(isChanged),
    contactPersons: contactPerson.contactPersonMap
      .flatMap(({ contactPersons: { relatedPersons, careTeamMembers } }) => [...relatedPersons, ...careTeamMembers])
      .filter(isChanged),
    observations: observation.patientObservations
      .flatMap(({ observations }) => observations)
      .filter(({ visitResourceId }) => ids.has(visitResourceId)),
  };
}

/** Returns nothing when everything has been saved and sent. */
export function snapshotQueue(state: RootState): HeldQueue | undefined {
  const { queue, sending, failedQueueEntries, unsentFiles } = state.sync;
  const { drafts } = state.visit;
  const { forms } = state.keptForms;
  const danteroPersonId = selectPersonId(state);
  const unsent = [queue, sending, failedQueueEntries, unsentFiles, Object.keys(drafts), forms];
  if (!danteroPersonId || unsent.every(list => list.length === 0)) {
    return undefined;
  }
  return {
    danteroPersonId,
    environment: selectEnvironment(state),
    since: DateFormatter.formatIsoNow(),
    queue,
    sending,
    failedQueueEntries,
    unsentFiles,
    drafts,
    keptForms: forms,
    records: findChangedRecords(state),
  };
}
