/*
 * Keeps the patients stored on the device and the ids of those whose photo is being uploaded.
 * Patients arrive from plain actions, from finished thunks and from changes that pass through the
 * outbox, and nearly all of them end in updateOrAdd or remove on the same list. Where a late
 * answer could carry an outdated copy, versions are compared first. The upload ids follow the life
 * of the uploadPhoto thunk and don't touch the patients.
 */
import { createSlice } from '@reduxjs/toolkit';
import { changeField } from '#/core/store/changeField';
import type { Patient } from '#/foundation/records/Patient';
import { remove, updateOrAdd } from '#/foundation/util/recordLists';
import { QueueObjectAction } from '#/data/outbox/queueObject';
import { addToQueue, changesRecord } from '#/data/outbox/syncActions';
import { loadVisits } from '#/data/workList/workListAsyncThunks';
import { addOrUpdatePatient, deletePatients, updatePatients } from './patientActions';
import { createPatient, refreshPatientById } from './patientAsyncThunks';
import { uploadPhoto, withPhoto } from './patientPhotoAsyncThunks';

export interface PatientState {
  /** In the order in which they were first stored. */
  patients: Patient[];
  /** The patient's id, once for each upload. */
  photoUploadInProgress?: string[];
}

const initialState: PatientState = { patients: [] };

const storePatients = (state: PatientState, patients: Patient[]) =>
  changeField(state, 'patients', stored => updateOrAdd(stored, patients));

/**
 * Needs nothing but the resourceId, so an object of the queue can be passed as well as a patient.
 */
const removePatients = (state: PatientState, patients: { resourceId?: string }[]) =>
  changeField(state, 'patients', stored => remove(stored, patients));

function endUpload(state: PatientState, { resourceId }: Patient) {
  state.photoUploadInProgress = state.photoUploadInProgress?.filter(id => id !== resourceId);
}

const patientSlice = createSlice({
  name: 'patient',
  initialState,
  reducers: {},
  extraReducers: builder =>
    builder
      .addCase(addOrUpdatePatient, (state, { payload: patient }) =>
        changeField(state, 'patients', stored => {
          const own = stored.find(({ resourceId }) => resourceId === patient.resourceId);
          // An older copy must not undo a newer one: with version 5 stored, version 4 is ignored,
          // but another version 5 replaces it.
          return own && own.version > patient.version ? stored : updateOrAdd(stored, [patient]);
        }),
      )
      .addCase(updatePatients, (state, { payload }) => storePatients(state, payload))
      .addCase(deletePatients, (state, { payload }) => removePatients(state, payload))
      .addCase(uploadPhoto.pending, (state, { meta }) => {
        // The list is absent until the first upload starts, so it is created here.
        (state.photoUploadInProgress ??= []).push(meta.arg.patient.resourceId);
      })
      .addCase(uploadPhoto.fulfilled, (state, { meta }) => endUpload(state, meta.arg.patient))
      .addCase(uploadPhoto.rejected, (state, { meta }) => endUpload(state, meta.arg.patient))
      .addCase(refreshPatientById.fulfilled, (state, { payload }) => storePatients(state, payload ? [payload] : []))
      // Offline, the nurse needs their newest address too. Only the sync knows whose records belong on her phone.
      .addCase(loadVisits.fulfilled, (state, { payload }) =>
        changeField(state, 'patients', stored => {
          // Picks only patients who are already stored, and only with a higher version: stored 3
          // and loaded 4 is taken, 4 and 4 is not, and an unknown patient is left out.
          const isNewer = ({ resourceId, version }: Patient) =>
            stored.some(own => own.resourceId === resourceId && own.version < version);
          const newer = payload?.patients.filter(isNewer) ?? [];
          return newer.length > 0 ? updateOrAdd(stored, newer) : stored;
        }),
      )
      .addCase(createPatient.fulfilled, (state, { payload }) => storePatients(state, [payload]))
      .addMatcher(changesRecord('patient'), (state, action) => {
        const { queueObject, record } = action.payload;
        // A change without a record means that the patient is to go, and the queue object carries
        // her id.
        if (!record) {
          removePatients(state, [queueObject]);
          return;
        }
        // A photo is sent while the nurse goes on: until it is queued, she may have changed the patient.
        const isPhoto = addToQueue.match(action) && queueObject.action === QueueObjectAction.UPLOAD_PATIENT_PHOTO;
        // For a photo, only the photo flag and the version are applied to the stored patient. Say
        // the upload began at version 7 and she has since been changed to 8: the record would
        // bring back the old fields, whereas withPhoto keeps the new ones and gives version 9 if
        // this is her first photo. If she isn't stored, or for another change, the record itself
        // is used.
        changeField(state, 'patients', stored => {
          const own = isPhoto && stored.find(({ resourceId }) => resourceId === record.resourceId);
          return updateOrAdd(stored, [own ? withPhoto(own) : record]);
        });
      }),
});

export const patientReducer = patientSlice.reducer;
