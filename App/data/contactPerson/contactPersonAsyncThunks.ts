import { createAppAsyncThunk } from '../../core/store/createAppAsyncThunk';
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

/** Ends without a value when nothing was loaded: the stored list stays. */
export const findRelatedPersons = createAppAsyncThunk<
  { patientId: string; relatedPersons: RelatedPerson[] } | undefined,
  ContactPersonQuery
>('contactPerson/findRelatedPersons', async ({ patientId, abortSignal }, { getState, rejectWithValue }) => {
  if (!selectConnected(getState())) {
    return undefined;
  }
  try {
    const loaded = await onlyForNurse(getState, () => RelatedPersonAPI.findAll(patientId, abortSignal));
    const stored = selectContactPersons(getState(), patientId)?.relatedPersons ?? [];
    return loaded && { patientId, relatedPersons: keepLocalChanges(loaded, stored, getState()) };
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
  try {
    const loaded = await onlyForNurse(getState, () => CareTeamMemberAPI.findAll(patientId, abortSignal));
    const stored = selectContactPersons(getState(), patientId)?.careTeamMembers ?? [];
    return loaded && { patientId, careTeamMembers: keepLocalChanges(loaded, stored, getState()) };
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
