import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { describeFailure } from '#/core/http/transportErrors';
import { PatientNoteAPI } from '#/data/patient/PatientNoteAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import type { ErrorResponse } from '#/foundation/records/ErrorResponse';
import type { PatientNote, PatientNoteRequest } from '#/foundation/records/PatientNote';
import { useSaving } from '#/ui/forms/useSaving';

const track = (action: AnalyticsActions) => MatomoTracker.trackEvent(AnalyticsCategories.PATIENT_NOTE, action);

const logFailure = (call: Promise<unknown>, text: string) =>
  call.catch((failure: unknown) => {
    console.error(`[usePatientNotesApi] ${text}`, describeFailure(failure));
    throw failure;
  });

async function deleteNote(patientResourceId: string, { resourceId }: PatientNote) {
  const { success, errors = [] } = await PatientNoteAPI.delete(patientResourceId, resourceId);
  if (!success) {
    const refusal: ErrorResponse = { message: errors.join(' '), uniqueId: '', code: '' };
    throw refusal;
  }
}

/** Saves or deletes the note of a form and then closes the form. */
export const usePatientNotesApi = (patientResourceId: string, note?: PatientNote) => {
  const { isSaving, save, leave } = useSaving();

  const create = (request: PatientNoteRequest) => {
    track(AnalyticsActions.CREATE_PATIENT_NOTE);
    return PatientNoteAPI.create(patientResourceId, request);
  };
  const update = (changed: PatientNote) => {
    track(AnalyticsActions.UPDATE_PATIENT_NOTE);
    return PatientNoteAPI.update(patientResourceId, changed);
  };

  return {
    isSaving,
    leave,
    saveNote: (request: PatientNoteRequest) => {
      const { content, confidentiality } = request;
      save({
        answers: request,
        send: () =>
          logFailure(
            note ? update({ ...note, content, confidentiality }) : create(request),
            'Error saving patient note',
          ),
        errorKey: note ? ErrorMessageKey.UPDATE_PATIENT_NOTE : ErrorMessageKey.CREATE_PATIENT_NOTE,
      });
    },
    removeNote: (removed: PatientNote) =>
      save({
        answers: removed.resourceId,
        send: () => {
          track(AnalyticsActions.DELETE_PATIENT_NOTE);
          return logFailure(deleteNote(patientResourceId, removed), 'Error deletePatientNote');
        },
        errorKey: ErrorMessageKey.DELETE_PATIENT_NOTE,
      }),
  };
};
