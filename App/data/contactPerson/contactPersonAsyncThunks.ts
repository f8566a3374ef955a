import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import type { RootState } from '#/core/store/RootState';
import { onlyForNurse } from '#/core/user/rememberNurse';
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

interface ContactPersonQuery {
  patientId: string;
  abortSignal?: AbortSignal;
}

const logError = (message: string, error: unknown) => console.error(`[ContactPersonAsyncThunks] ${message}`, error);

/**
 * A new person whose first answer was lost may stand in the server's list before this device knows it. She is shown
 * under her local id: an edit of a second copy would be refused.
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

/** Ends without a value when nothing was loaded: the stored list stays. */
const createFind = <Person extends ContactPerson>(
  name: string,
  failure: string,
  findAll: (patientId: string, signal?: AbortSignal) => Promise<Person[]>,
  select: (stored: ContactPersons) => Person[],
) =>
  createAppAsyncThunk<{ patientId: string; persons: Person[] } | undefined, ContactPersonQuery>(
    `contactPerson/${name}`,
    async ({ patientId, abortSignal }, { getState, rejectWithValue }) => {
      if (!selectConnected(getState())) {
        return undefined;
      }
      const findStored = () => {
        const stored = selectContactPersons(getState(), patientId);
        return stored ? select(stored) : [];
      };
      const before = findStored();
      try {
        const loaded = await onlyForNurse(getState, () => findAll(patientId, abortSignal));
        return loaded && { patientId, persons: mergeLoaded(loaded, findStored(), before, getState()) };
      } catch (error) {
        logError(failure, error);
        return rejectWithValue(error);
      }
    },
  );

export const findRelatedPersons = createFind(
  'findRelatedPersons',
  'Error retrieving related persons',
  RelatedPersonAPI.findAll,
  ({ relatedPersons }) => relatedPersons,
);

export const findCareTeamMembers = createFind(
  'findCareTeamMembers',
  'Error retrieving care team members',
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

/** Adds a person to a patient's contacts, or changes her. */
export const saveContactPerson = createAppAsyncThunk<ContactPerson, ContactPerson>(
  'contactPerson/save',
  async (edited, api) => {
    const { patientResourceId: patientId, resourceId, localId = randomUUID() } = edited;
    const stored = selectContactPerson(api.getState(), { patientId, contactPersonId: resourceId || localId });
    // The server may have come to know a new person while the nurse was editing her again.
    const person: ContactPerson = resourceId
      ? edited
      : { ...edited, localId, resourceId: stored?.resourceId, version: stored?.version ?? edited.version };
    const changed = { ...person, version: person.version + 1 };
    try {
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
    } catch (error) {
      logError('Error saving contact person', error);
      return api.rejectWithValue(error);
    }
  },
);
