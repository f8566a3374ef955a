/*
 * Reads and changes patients through thunks. A change of an existing patient goes through
 * `updatePatient`, which hands a request built by `PatientAPI` to `carryOutChange` and returns
 * either the resulting record or, as long as the change is queued, the expected one. Creating a
 * patient calls the server directly. The thunk for the form saves the data first, then corrects a
 * patient whom an earlier attempt had created, and sends the photo last, since the upload needs
 * the saved patient.
 */
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { cancelOnNurseChange } from '#/core/http/cancelOnNurseChange';
import { selectNationalities } from '#/core/referenceData/referenceDataSelectors';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import { createOperation } from '#/core/store/createOperation';
import { createRead } from '#/core/store/createRead';
import type { AppDispatch } from '#/core/store/RootState';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import type { EidData } from '#/foundation/records/EidData';
import type { Patient, PatientAddress, PatientCreateRequest } from '#/foundation/records/Patient';
import { hasExactly } from '#/foundation/util/containsAll';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { isBlank } from '#/foundation/util/TextUtil';
import { Transformer } from '#/foundation/util/Transformer';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { carryOutChange } from '#/data/outbox/carryOutChange';
import { keepLocalChanges } from '#/data/outbox/keepLocalChanges';
import { QueueObjectAction } from '#/data/outbox/queueObject';
import { forgetVisitSummaries } from '#/data/workList/visitService';
import { PatientAPI } from './PatientAPI';
import { uploadPhoto } from './patientPhotoAsyncThunks';
import { selectPatientById } from './patientSelectors';

export const refreshPatientById = createRead(
  'patient/refreshById',
  selectCanPerformOnline,
  async (patientResourceId: string, getState) => {
    const patient = await PatientAPI.findById(patientResourceId);
    // Read after the answer has arrived, so that an edit made during the request is in the stored
    // copy and isn't overwritten by older data.
    const stored = selectPatientById(getState(), patientResourceId);
    return keepLocalChanges([patient], stored ? [stored] : [], getState())[0];
  },
);

/** Only works online. */
export const createPatient = createOperation(
  'patient/create',
  '[PatientAsyncThunks] Error creating patient',
  async (patient: PatientCreateRequest) => {
    const created = await PatientAPI.create(patient);
    MatomoTracker.trackEvent(AnalyticsCategories.PATIENT, AnalyticsActions.CREATE_PATIENT);
    return created;
  },
);

/**
 * Both are whole records. `updated` must still have the version from which the edit started,
 * because that version is sent as `If-Match`.
 */
interface PatientUpdate {
  original: Patient;
  updated: Patient;
}

export const updatePatient = createOperation<Patient, PatientUpdate>(
  'patient/update',
  '[PatientAsyncThunks] Update patient failed',
  async ({ original, updated }, api) => {
    // The version to expect once the change is saved. The request is built from `updated`: an edit
    // of version 4 sends `If-Match: 4`, while the record kept for it has version 5. Without the
    // increment, a second offline edit would send 4 again.
    const changed = { ...updated, version: updated.version + 1 };
    // Without a record in the result, the caller gets the expected one, so there is a complete
    // patient in both cases.
    const { record = changed, isQueued } = await carryOutChange(
      {
        action: QueueObjectAction.UPDATE_PATIENT,
        resourceId: updated.resourceId,
        request: PatientAPI.updateOffline(updated),
        record: changed,
        originally: original,
      },
      api,
    );
    if (!isQueued) {
      // They contain the patient's name and address.
      api.dispatch(forgetVisitSummaries());
      MatomoTracker.trackEvent(AnalyticsCategories.PATIENT, AnalyticsActions.UPDATE_PATIENT);
    }
    return record;
  },
);

/**
 * The presence of `original` decides between changing and creating. The photo stands beside the
 * data because it has a request of its own.
 */
type PatientWithPhoto = { photo?: string } & (PatientUpdate | { original?: undefined; updated: PatientCreateRequest });

/**
 * When the answer to creating a patient was lost, the nurse may have edited the form before repeating it. These edits
 * are saved as a change of the created patient.
 */
async function correctPatient(created: Patient, wanted: PatientCreateRequest, dispatch: AppDispatch): Promise<Patient> {
  const { resourceId, version, photo } = created;
  // The order of the spreads matters: the form overrides the created record and the blanks, while
  // id, version and photo come last because they must be those of the stored patient. Fields that
  // the form doesn't have keep their stored value.
  const updated = {
    ...created,
    // A field that the nurse has cleared may be missing in `wanted`.
    telephone: '',
    cellphone: '',
    notes: '',
    ...wanted,
    resourceId,
    version,
    photo,
  };
  // The normal outcome of a first attempt, which then needs no second request.
  if (hasExactly(created, updated)) {
    return created;
  }
  // Not unwrapped: the patient exists by now, so a failed correction is shown as a message and the
  // created record is returned, instead of reporting that nothing was saved.
  const correction = await dispatch(updatePatient({ original: created, updated }));
  if (updatePatient.fulfilled.match(correction)) {
    return correction.payload;
  }
  showErrorResponseMessage(ErrorMessageKey.UPDATE_PATIENT, correction.payload);
  return created;
}

/** Returns the saved patient without the new photo. If the server refuses the photo, the patient is still saved. */
export const createOrUpdatePatientWithPhoto = createAppAsyncThunk<Patient, PatientWithPhoto>(
  'patient/updateWithPhoto',
  async ({ photo, ...change }, { dispatch, rejectWithValue }) => {
    const saving = await (change.original ? dispatch(updatePatient(change)) : dispatch(createPatient(change.updated)));
    if (saving.meta.requestStatus === 'rejected') {
      return rejectWithValue(saving.payload);
    }
    const saved = saving.payload as Patient;
    // Only creating can return a patient from an earlier attempt with other data, so an update
    // needs no comparison.
    const patient = change.original
      ? saved
      : await cancelOnNurseChange(correctPatient(saved, change.updated, dispatch));
    if (!photo || isBlank(photo)) {
      return patient;
    }
    MatomoTracker.trackEvent(AnalyticsCategories.PATIENT, AnalyticsActions.ADD_PHOTO);
    const upload = await dispatch(uploadPhoto({ photo, patient }));
    if (uploadPhoto.rejected.match(upload)) {
      showErrorResponseMessage(ErrorMessageKey.UPLOAD_PHOTO_OF_PATIENT, upload.payload);
    }
    return patient;
  },
);

interface CardUpdate {
  original: Patient;
  eidData: EidData;
  eidDomicile: PatientAddress;
}

/** Only replaces the domicile, as the card has no other address. */
export const updatePatientWithEidData = createAppAsyncThunk<Patient, CardUpdate>(
  'patient/updatePatientWithEidData',
  async ({ original, eidData, eidDomicile }, { getState, dispatch, rejectWithValue }) => {
    // The card has a description where the record has a code. If no description matches, the code
    // is undefined and the patient keeps her nationality.
    const nationality = selectNationalities(getState()).find(
      ({ description }) => description === eidData.nationality,
    )?.code;
    // The first address counts as the domicile: [home, holiday home] becomes [card, holiday home],
    // and an empty list becomes [card].
    const updated = {
      ...Transformer.transformPatient(eidData, original, nationality),
      addressList: [eidDomicile, ...original.addressList.slice(1)],
    };
    const saving = await dispatch(updatePatient({ original, updated }));
    return updatePatient.fulfilled.match(saving) ? saving.payload : rejectWithValue(saving.payload);
  },
);

/** Tells the server that the nurse has opened the patient's file, for its access log. */
export const selectPatient = createAppAsyncThunk<void, string>(
  'patient/selectPatient',
  async (patientResourceId, api) => {
    // Taken before anything is sent, so that a request queued offline still tells when the file
    // was opened.
    const accessTime = DateFormatter.formatIsoNow();
    try {
      await carryOutChange(
        {
          action: QueueObjectAction.PATIENT_SELECTED,
          request: PatientAPI.selectPatientOffline(patientResourceId, accessTime),
        },
        api,
      );
      return undefined;
    } catch (error) {
      return api.rejectWithValue(error);
    }
  },
);
