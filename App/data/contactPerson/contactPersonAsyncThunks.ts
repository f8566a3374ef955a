import { createAppAsyncThunk } from '../../core/store/createAppAsyncThunk';
import type { RootState } from '../../core/store/RootState';
import { randomUUID } from '../../device/uuid';
import type { CareTeamMember, ContactPerson, RelatedPerson } from '../../foundation/records/ContactPerson';
import { isBlank } from '../../foundation/util/TextUtil';
import { selectConnected } from '../connection/connectionSelectors';
import { carryOutChange } from '../sync/carryOutChange';
import { keepLocalChanges } from '../sync/keepLocalChanges';
import { onlyForNurse } from '../sync/onlyForNurse';
import { QueueObjectAction } from '../sync/queueObject';
import { CareTeamMemberAPI, RelatedPersonAPI } from './ContactPersonAPI';
import { selectContactPerson, selectContactPersons } from './contactPersonSelectors';
import { isCareTeamMember } from './ContactPersonUtil';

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
export const findRelatedPersons = createAppAsyncThunk<
  { patientId: string; relatedPersons: RelatedPerson[] } | undefined,
  ContactPersonQuery
>('contactPerson/findRelatedPersons', async ({ patientId, abortSignal }, { getState, rejectWithValue }) => {
  if (!selectConnected(getState())) {
    return undefined;
  }
  const findStored = () => selectContactPersons(getState(), patientId)?.relatedPersons ?? [];
  const before = findStored();
  try {
    const loaded = await onlyForNurse(getState, () => RelatedPersonAPI.findAll(patientId, abortSignal));
    return loaded && { patientId, relatedPersons: mergeLoaded(loaded, findStored(), before, getState()) };
  } catch (error) {
    logError('Error retrieving related persons', error);
    return rejectWithValue(error);
  }
});

export const findCareTeamMembers = createAppAsyncThunk<
  { patientId: string; careTeamMembers: CareTeamMember[] } | undefined,
  ContactPersonQuery
>('contactPerson/findCareTeamMembers', async ({ patientId, abortSignal }, { getState, rejectWithValue }) => {
  if (!selectConnected(getState())) {
    return undefined;
  }
  const findStored = () => selectContactPersons(getState(), patientId)?.careTeamMembers ?? [];
  const before = findStored();
  try {
    const loaded = await onlyForNurse(getState, () => CareTeamMemberAPI.findAll(patientId, abortSignal));
    return loaded && { patientId, careTeamMembers: mergeLoaded(loaded, findStored(), before, getState()) };
  } catch (error) {
    logError('Error retrieving care team members', error);
    return rejectWithValue(error);
  }
});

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
