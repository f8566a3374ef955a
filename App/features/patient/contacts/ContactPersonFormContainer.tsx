/*
 * Keeps two versions of a contact person side by side: the form values as typed and the stored
 * person they started from. Comparing the two tells whether there is something to save. When the
 * store gets a newer object for this person, the starting point is replaced and the typed changes
 * are carried over to it. Both versions are also kept outside the component, so that a restored
 * form can go through the same merge. Saving turns the values into a request, dispatches it, and
 * leaves the screen only when that succeeds.
 */
import equal from 'fast-deep-equal/es6';
import { useContext, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { CREATE_CARE_TEAM_MEMBER, CREATE_RELATED_PERSONS } from '#/core/accessRights/accessRightLists';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { selectRelationships, selectSpecialities } from '#/core/referenceData/referenceDataSelectors';
import { useAppDispatch, useAppSelector, useAppStore } from '#/core/store/hooks';
import { saveContactPerson } from '#/data/contactPerson/contactPersonAsyncThunks';
import {
  createContactPersonRequest,
  defaultContactPersonFormValue,
  isCompleteContactPerson,
  optionCareTeam,
  optionFamily,
  optionOther,
  type ContactPersonFormValue,
} from '#/data/contactPerson/ContactPersonFormValue';
import { selectContactPerson } from '#/data/contactPerson/contactPersonSelectors';
import { isCareTeamMember } from '#/data/contactPerson/ContactPersonUtil';
import { useActivePractitionerRoles } from '#/data/practitionerRole/useActivePractitionerRoles';
import { QuestionnairePage } from '#/ui/forms/QuestionnairePage';
import { PatientContext } from '#/features/context/PatientContext';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { whileSaving } from '#/foundation/feedback/saving';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import { useIsSaving } from '#/ui/components/useIsSaving';
import { useLeave } from '#/ui/components/useLeave';
import { keepChanges } from '#/foundation/util/keepChanges';
import { usePersistedInput, useRestoredInput } from '#/ui/forms/usePersistedInput';
import { ContactPersonForm } from './ContactPersonForm';

/**
 * Returns the types of contact to choose from. An existing person can't move between the care team and the other
 * contacts.
 */
function useContactPersonOptions(person?: ContactPerson) {
  // The rights matter only for a new person: for an existing one, the kind of record decides.
  const { accessRights } = useContext(PatientContext);
  if (person) {
    return isCareTeamMember(person) ? [optionCareTeam] : [optionOther, optionFamily];
  }
  // Both related-person types use the same check list, so the same rights decide about the two of
  // them.
  return AccessRightUtil.hasAccessList(
    [
      { item: optionCareTeam, checkList: CREATE_CARE_TEAM_MEMBER },
      { item: optionFamily, checkList: CREATE_RELATED_PERSONS },
      { item: optionOther, checkList: CREATE_RELATED_PERSONS },
    ],
    accessRights,
  );
}

/** What is restored when the app was killed while the form was open. */
interface KeptContactPerson {
  /**
   * May lack a contact type that was chosen automatically, until the first change writes it along.
   */
  typed: ContactPersonFormValue;
  /** The person as she was when the nurse began. */
  original: ContactPersonFormValue;
}

/** Adds or changes a patient's contact person. */
export const ContactPersonFormContainer = ({ route }: ScreenProps<'ContactPersonForm'>) => {
  const { patientResourceId: patientId, contactPerson } = route.params;
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const store = useAppStore();
  const leave = useLeave();
  const isSaving = useIsSaving();
  const options = useContactPersonOptions(contactPerson);
  const { practitionerRoles } = useActivePractitionerRoles();

  // Keeps the person next to her form values: the object is compared with the one in the store,
  // and `save` builds its request from it. The lists are read at the moment of the call, without
  // subscribing to them.
  const toFormState = (person?: ContactPerson) => {
    const state = store.getState();
    const value = defaultContactPersonFormValue(person, options, selectRelationships(state), selectSpecialities(state));
    return { person, value };
  };
  const [original, setOriginal] = useState(() => toFormState(contactPerson));
  // The `localId` comes first because it stays the same when the server assigns a `resourceId`, so
  // input kept earlier is still found. A new person has neither and gets one place per patient:
  // for patient `12` that is `contact.12`.
  const place = { form: contactPerson?.localId ?? contactPerson?.resourceId ?? `contact.${patientId}` };
  const kept = useRestoredInput<KeptContactPerson>(place);
  // A colleague may have changed her since.
  const [typed, setTyped] = useState(() =>
    kept ? keepChanges(kept.typed, kept.original, original.value) : original.value,
  );
  const contactPersonId = contactPerson?.resourceId ?? contactPerson?.localId;
  const stored = useAppSelector(state => selectContactPerson(state, { patientId, contactPersonId }));
  // Not while saving: the stored person may have the new values for a moment, and lose them again when saving fails.
  if (!isSaving && stored && stored !== original.person) {
    // Setting state while rendering makes React render again at once. As `original.person` is then
    // the stored object, the condition is false the second time and there is no loop.
    // `original.value` below is still the old starting point, which the merge needs to tell typed
    // changes from stored ones.
    const next = toFormState(stored);
    setOriginal(next);
    setTyped(keepChanges(typed, original.value, next.value));
  }
  // A single option is chosen automatically, because the field is disabled then.
  const onlyOption = options.length === 1 ? options[0] : undefined;
  // The automatic choice is added here and not to `typed`, so that a form nobody touched doesn't
  // count as changed.
  const value = { ...typed, contactPersonOption: typed.contactPersonOption ?? onlyOption };
  // Compares by content, so a value that is changed and then put back counts as unchanged.
  const hasChanges = !equal(typed, original.value);
  // Returns nothing while the input is being sent or when it equals the starting point, so there
  // is nothing to restore then.
  usePersistedInput(place, (isBeingSent): KeptContactPerson | undefined =>
    isBeingSent || !hasChanges ? undefined : { typed, original: original.value },
  );

  const save = async () => {
    // Not the person from the route: the store may have delivered a newer one since the form was
    // opened.
    const { person } = original;
    const request = createContactPersonRequest(value, person, patientId);
    // Without a request nothing is sent, and the form stays open without a message.
    if (!request) {
      return;
    }
    // Tracked before the server answers, so a failed attempt is counted as well.
    const action = person ? AnalyticsActions.UPDATE_CONTACT : AnalyticsActions.CREATE_CONTACT;
    MatomoTracker.trackEvent(AnalyticsCategories.CONTACTPERSON, action);
    const saving = await dispatch(saveContactPerson(request));
    // After a failure the form stays open with the typed values, ready for another attempt.
    if (saveContactPerson.fulfilled.match(saving)) {
      leave();
      return;
    }
    // Depends on the request and not on `person`: a request without a `resourceId` gets the
    // message for creating, even if the person was already in the store.
    const errorKey = request.resourceId ? ErrorMessageKey.UPDATE_CONTACT : ErrorMessageKey.CREATE_CONTACT;
    showErrorResponseMessage(errorKey, saving.payload);
  };

  return (
    <QuestionnairePage
      patientResourceId={patientId}
      title={t(contactPerson ? 'contactPersonFormScreen.updateContact' : 'contactPersonFormScreen.addContact')}
      hasChanges={hasChanges}
      onLeave={leave}
      canSave={hasChanges && isCompleteContactPerson(value, contactPerson ? [] : practitionerRoles)}
      onSave={() => void whileSaving(save)}
      unavailableOffline={false}
    >
      <ContactPersonForm
        value={value}
        contactPersonOptions={options}
        practitionerRoles={practitionerRoles}
        // While she types or chooses from a list, a colleague's change may arrive, or rights that allow other types too.
        onUpdate={changes =>
          setTyped(current => ({
            ...current,
            contactPersonOption: current.contactPersonOption ?? onlyOption,
            ...changes,
          }))
        }
      />
    </QuestionnairePage>
  );
};
