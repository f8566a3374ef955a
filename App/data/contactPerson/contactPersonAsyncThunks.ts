import { createOperation } from '#/core/store/createOperation';
import { createRead } from '#/core/store/createRead';
import type { RootState } from '#/core/store/RootState';
import { randomUUID } from '#/device/uuid';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import { isBlank } from '#/foundation/util/TextUtil';
import { selectConnected } from '#/core/connection/connectionSelectors';
import { carryOutChange } from '#/data/outbox/carryOutChange';
import { keepLocalChanges } from '#/data/outbox/keepLocalChanges';
import { QueueObjectAction } from '#/data/outbox/queueObject';
import { CareTeamMemberAPI, RelatedPersonAPI } from './ContactPersonAPI';
import { selectContactPerson, selectContactPersons } from './contactPersonSelectors';
import { isCareTeamMember, type ContactPersons } from './ContactPersonUtil';

/**
 * When the answer to adding a person was lost, the server's list may contain her while the request is still queued.
 * Only the local copy is shown then: changes to a second copy would be refused.
 */
function mergeLoaded<Person extends ContactPerson>(
  loaded: Person[],
  stored: Person[],
  before: Person[],
  state: RootState,
): Person[] {
  const added = state.sync.queue
    .filter(({ action, resourceId }) => action === QueueObjectAction.SET_CONTACT_PERSON_FOR_PATIENT && !resourceId)
    .map(({ request }) => request.body as ContactPerson);
  const isAdded = (person: Person) =>
    !stored.some(({ resourceId }) => resourceId === person.resourceId) &&
    added.some(other =>
      (['patientResourceId', 'firstName', 'lastName'] as const).every(field => other[field] === person[field]),
    );
  return keepLocalChanges(
    loaded.filter(person => !isAdded(person)),
    stored,
    state,
    before,
  );
}

const createPersonsRead = <Person extends ContactPerson>(
  name: string,
  findAll: (patientId: string) => Promise<Person[]>,
  select: (stored: ContactPersons) => Person[],
) =>
  createRead(
    `contactPerson/${name}`,
    state => Boolean(selectConnected(state)),
    async ({ patientId }: { patientId: string }, getState) => {
      const findStored = () => {
        const stored = selectContactPersons(getState(), patientId);
        return stored ? select(stored) : [];
      };
      const before = findStored();
      const loaded = await findAll(patientId);
      return { patientId, persons: mergeLoaded(loaded, findStored(), before, getState()) };
    },
  );

export const findRelatedPersons = createPersonsRead(
  'findRelatedPersons',
  RelatedPersonAPI.findAll,
  ({ relatedPersons }) => relatedPersons,
);

export const findCareTeamMembers = createPersonsRead(
  'findCareTeamMembers',
  CareTeamMemberAPI.findAll,
  ({ careTeamMembers }) => careTeamMembers,
);

const describeSaving = (person: ContactPerson) => {
  const isNew = isBlank(person.resourceId);
  if (isCareTeamMember(person)) {
    return isNew ? CareTeamMemberAPI.createOffline(person) : CareTeamMemberAPI.updateOffline(person);
  }
  return isNew ? RelatedPersonAPI.createOffline(person) : RelatedPersonAPI.updateOffline(person);
};

export const saveContactPerson = createOperation<ContactPerson, ContactPerson>(
  'contactPerson/save',
  '[ContactPersonAsyncThunks] Error saving contact person',
  async (edited, api) => {
    const { patientResourceId: patientId, resourceId, localId = randomUUID() } = edited;
    const stored = selectContactPerson(api.getState(), { patientId, contactPersonId: resourceId || localId });
    // The person may have been sent to the server while the nurse was editing her again.
    const person: ContactPerson = resourceId
      ? edited
      : { ...edited, localId, resourceId: stored?.resourceId, version: stored?.version ?? edited.version };
    const changed = { ...person, version: person.version + 1 };
    const { record = changed } = await carryOutChange(
      {
        action: QueueObjectAction.SET_CONTACT_PERSON_FOR_PATIENT,
        resourceId: person.resourceId,
        request: describeSaving(person),
        record: changed,
        originally: stored,
      },
      api,
    );
    return record;
  },
);
