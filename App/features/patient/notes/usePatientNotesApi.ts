/*
 * Holds the note of a form and creates, updates or deletes it on the server. Whether a stored note
 * is given decides between creating and updating. The stored record keeps the input and the
 * original, while useSaving carries out both saving and deleting, each with its own error key and
 * logging.
 */
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { PatientNoteAPI } from '#/data/patient/PatientNoteAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showInfoMessage } from '#/foundation/feedback/messages';
import type { ActionResponse } from '#/foundation/records/ActionResponse';
import type { ErrorResponse } from '#/foundation/records/ErrorResponse';
import {
  defaultPatientNoteCreateRequest,
  type PatientNote,
  type PatientNoteRequest,
} from '#/foundation/records/PatientNote';
import { i18n } from '#/localisation/i18n';
import { logFailure } from '#/ui/forms/logFailure';
import { useSaving } from '#/ui/forms/useSaving';
import { useStoredRecord } from '#/ui/forms/useStoredRecord';

const track = (action: AnalyticsActions) => MatomoTracker.trackEvent(AnalyticsCategories.PATIENT_NOTE, action);

/** A note has no version. */
const isSameNote = (one: PatientNoteRequest, other: PatientNoteRequest) =>
  one.content === other.content && one.confidentiality === other.confidentiality;

/**
 * A deletion can be answered without success and still not reject. This turns such an answer into
 * a rejection, so that it ends like any other failed call. The errors 'a' and 'b' become the
 * message 'a b'.
 */
async function requireSuccess(deletion: Promise<ActionResponse>) {
  const { success, errors = [] } = await deletion;
  if (!success) {
    const refusal: ErrorResponse = { message: errors.join(' '), uniqueId: '', code: '' };
    throw refusal;
  }
}

const showCreated = () =>
  showInfoMessage(i18n.t('patientFile.admin.notes.placeholder'), i18n.t('patientFile.admin.notes.added'));

/** The note of a form. Saving or deleting it closes the form. */
export const usePatientNotesApi = (patientResourceId: string, stored?: PatientNote) => {
  // Only a new note gets a message once it is saved.
  const { save, leave } = useSaving(stored ? undefined : showCreated);
  // The request's fields come last, so they win over the note's own. Fields that only the note has
  // are kept beside them.
  const toRequest = (note?: PatientNote) => ({
    ...note,
    ...defaultPatientNoteCreateRequest(patientResourceId, note),
  });
  const {
    value: note,
    original,
    change,
    update,
    remove,
  } = useStoredRecord<PatientNoteRequest>({
    place: { form: stored?.resourceId ?? `note.${patientResourceId}` },
    open: () => toRequest(stored),
    // Gives undefined for a new note, as the server has nothing to read again. An existing one is
    // converted just like in open, so that the two can be compared.
    readAgain: async () => {
      const newest = stored && (await PatientNoteAPI.findById(patientResourceId, stored.resourceId));
      return newest && toRequest(newest);
    },
    isSameVersion: isSameNote,
  });

  // The event is tracked before the call, so an attempt that fails counts too. An update sends the
  // stored note with the form's values over it.
  const send = () => {
    track(stored ? AnalyticsActions.UPDATE_PATIENT_NOTE : AnalyticsActions.CREATE_PATIENT_NOTE);
    return stored
      ? update(() => PatientNoteAPI.update(patientResourceId, { ...stored, ...note }))
      : PatientNoteAPI.create(patientResourceId, note);
  };

  // A new note counts as changed even while it is untouched. A stored one does so only while its
  // content or confidentiality differs from the original: typing a letter and erasing it again
  // leaves no change.
  return {
    note,
    change,
    hasChanges: !stored || !isSameNote(note, original),
    leave,
    saveNote: () =>
      save({
        answers: note,
        send: () => logFailure(send(), '[usePatientNotesApi] Error saving patient note'),
        errorKey: stored ? ErrorMessageKey.UPDATE_PATIENT_NOTE : ErrorMessageKey.CREATE_PATIENT_NOTE,
      }),
    removeNote: ({ resourceId }: PatientNote) =>
      save({
        answers: resourceId,
        send: () => {
          track(AnalyticsActions.DELETE_PATIENT_NOTE);
          // The deletion runs inside remove, so the stored record sees the plain answer;
          // requireSuccess checks it only afterwards, for save and the log.
          const deletion = remove(() => PatientNoteAPI.delete(patientResourceId, resourceId));
          return logFailure(requireSuccess(deletion), '[usePatientNotesApi] Error deletePatientNote');
        },
        errorKey: ErrorMessageKey.DELETE_PATIENT_NOTE,
      }),
  };
};
