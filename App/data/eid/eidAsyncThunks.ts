import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { DISPLAY_WORKLIST, UPDATE_PATIENT } from '#/core/accessRights/accessRightLists';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { ErrorReportLogger } from '#/core/analytics/ErrorReportLogger';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { selectAppLocked } from '#/core/auth/authSelectors';
import { cancelOnNurseChange } from '#/core/http/cancelOnNurseChange';
import { describeFailure } from '#/core/http/transportErrors';
import { NavigationService } from '#/core/navigation/NavigationService';
import { Screens } from '#/core/navigation/Screens';
import { selectZipCities } from '#/core/referenceData/referenceDataSelectors';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import type { StoreApi } from '#/core/store/OperationApi';
import type { RootState } from '#/core/store/RootState';
import { selectUserId, selectUserInfo, selectUserPermissions } from '#/core/user/userSelectors';
import { addOrUpdatePatient } from '#/data/patient/patientActions';
import { checkSsin } from '#/data/patient/checkSsin';
import { updatePatientWithEidData } from '#/data/patient/patientAsyncThunks';
import { uploadPhoto } from '#/data/patient/patientPhotoAsyncThunks';
import { findPatientByEidData } from '#/data/patient/patientSearchAsyncThunks';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { selectActiveVisit } from '#/data/workList/visitSelectors';
import { loadVisits } from '#/data/workList/workListAsyncThunks';
import { EidReaderModule } from '#/device/cardReader';
import { RETRY_ERRORS, type EidError } from '#/foundation/codes/EidError';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { isSaving } from '#/foundation/feedback/saving';
import { BELGIUM } from '#/foundation/records/Address';
import type { EidData } from '#/foundation/records/EidData';
import type { Patient } from '#/foundation/records/Patient';
import type { Visit } from '#/foundation/records/Visit';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { EidDataComparer } from '#/foundation/util/EidDataComparer';
import { isBlank } from '#/foundation/util/TextUtil';
import { Transformer } from '#/foundation/util/Transformer';
import { setEidProgress } from './eidActions';
import { EidNavigationService } from './EidNavigationService';
import { selectVisitsToIdentify } from './eidSelectors';
import { selectStandInCard } from './eidStubSelectors';

const MAX_RETRIES = 6;

/** The result of one attempt to read the card. Empty when the reading was cancelled. */
interface CardReading {
  eidData?: EidData;
  error?: string;
  noCardInserted?: boolean;
  /** The attempt has failed and started the next one. */
  triggeredRetry?: boolean;
}

const track = (action: AnalyticsActions, name?: string) =>
  MatomoTracker.trackEvent(AnalyticsCategories.EID, action, name);

const messageOf = (failure: unknown) => (failure instanceof Error ? failure.message : String(failure));

/** Reads the card once, and again after an error that a retry may solve. `eidListeners` continues with the card. */
export const readCard = createAppAsyncThunk<CardReading>(
  'eid/readCard',
  async (_, { getState, dispatch, requestId }) => {
    const { isCardInserted, tryCount } = getState().eid;
    if (!isCardInserted) {
      return { noCardInserted: true };
    }
    if (tryCount <= 1) {
      track(AnalyticsActions.READ_EID);
    }
    // Cancelling, locking the app or a newer reading ends this one, even if the reader still answers.
    const isAborted = () => getState().eid.readingId !== requestId;
    try {
      const eidData = selectStandInCard(getState()) ?? (await EidReaderModule.readCard());
      if (isAborted()) {
        return {};
      }
      track(AnalyticsActions.SUCCESS_READING_EID);
      console.log('[EidAsyncThunks] Card reading succeeded.');
      return { eidData };
    } catch (failure) {
      if (isAborted()) {
        return {};
      }
      const code = messageOf(failure);
      ErrorReportLogger.logError(AnalyticsActions.ERROR_READING_EID, code, { tryCount: String(tryCount) });
      console.log(`[EidAsyncThunks] Card reading failed with error ${code} on try #${tryCount}`);
      if (RETRY_ERRORS.includes(code as EidError) && tryCount <= MAX_RETRIES) {
        void dispatch(readCard());
        return { triggeredRetry: true };
      }
      track(AnalyticsActions.ERROR_READING_EID);
      return { error: code };
    }
  },
);

/** For developers: reads the real card even while the stub is enabled, and opens no other screen. */
export const readCardForStub = createAppAsyncThunk<CardReading>('eid/readCardForStub', async () => ({
  eidData: await EidReaderModule.readCard(),
}));

/** Without this right, the card only proves who the patient is: the server refuses her photo and address. */
const canUpdatePatient = (state: RootState) => AccessRightUtil.hasAccess(selectUserPermissions(state), UPDATE_PATIENT);

interface PatientCard {
  eidData: EidData;
  patient: Patient;
}

/** Whether the nurse has gone on to another card or, after a cancelled reading, to another patient's visit. */
function hasGoneOn(state: RootState, { eidData, patient }: PatientCard): boolean {
  const { readingId, eidData: lastRead } = state.eid;
  const visit = selectActiveVisit(state);
  const isElsewhere = visit !== undefined && visit.patient.resourceId !== patient.resourceId;
  return lastRead?.ssin !== eidData.ssin && (readingId !== undefined || isElsewhere);
}

/**
 * Loads today's visits if the patient has none here: one planned since the last load would be planned a second time.
 */
async function refreshVisits({ resourceId }: Patient, { getState, dispatch }: StoreApi) {
  const state = getState();
  const isVisited =
    selectActiveVisit(state)?.patient.resourceId === resourceId || selectVisitsToIdentify(state, resourceId).length > 0;
  const executorId = selectUserId(state);
  const hasWorkList = AccessRightUtil.hasAccess(selectUserPermissions(state), DISPLAY_WORKLIST);
  if (!isVisited && executorId && hasWorkList) {
    await dispatch(loadVisits({ executorId, date: DateFormatter.formatToInternationalDate() }));
  }
}

/** Returns the newer of the stored and the given patient. */
function findNewestPatient(state: RootState, patient: Patient): Patient {
  const stored = selectPatientById(state, patient.resourceId);
  return stored && stored.version >= patient.version ? stored : patient;
}

/** The form shows the card in the store, which may be another one after a cancelled reading. */
function openPatientForm(state: RootState, { ssin }: EidData, patient?: Patient) {
  if (!selectAppLocked(state) && state.eid.eidData?.ssin === ssin) {
    EidNavigationService.navigateToPatientForm(patient?.resourceId);
  }
}

export const sendEidPhoto = createAppAsyncThunk<void, { photo: string; patient: Patient }>(
  'eid/sendEidPhoto',
  async (upload, { dispatch, rejectWithValue }) => {
    const result = await dispatch(uploadPhoto(upload));
    return uploadPhoto.rejected.match(result) ? rejectWithValue(result.payload) : undefined;
  },
);

/** Updates the patient from the card, opens the next screen and then sends the card's photo, if it was read. */
export const updateEidPatient = createAppAsyncThunk<void, PatientCard>(
  'eid/updateEidPatient',
  async ({ eidData, patient: given }, { getState, dispatch, rejectWithValue }) => {
    await cancelOnNurseChange(refreshVisits(given, { getState, dispatch }));
    if (isBlank(findNewestPatient(getState(), given).ssin) && eidData.ssin) {
      // The card's number is checked and saved like one that the nurse types.
      const check = await dispatch(checkSsin({ patient: given, ssin: eidData.ssin })).unwrap();
      if (!check) {
        return undefined;
      }
      if (!check.isPatient) {
        return rejectWithValue(check.failure ?? ErrorMessageKey.FALSE_EID);
      }
    }
    const patient = findNewestPatient(getState(), given);
    const open = (updated: Patient) => {
      // After a cancelled reading, the nurse may be saving another form by now, which this would close.
      if (!isSaving() && !hasGoneOn(getState(), { eidData, patient })) {
        EidNavigationService.navigateToVisitScreen(eidData, updated, getState());
      }
      // Not sooner: a photo takes long on a slow line, and raises the version that the new address is based on.
      if (eidData.photo) {
        void dispatch(sendEidPhoto({ photo: eidData.photo, patient }));
      }
    };
    if (
      !canUpdatePatient(getState()) ||
      (EidDataComparer.patientMatchesWithEidData(patient, eidData) &&
        EidDataComparer.domicileMatchesWithEidAddress(patient, eidData))
    ) {
      open(patient);
      return undefined;
    }
    const eidDomicile = Transformer.transformDomicile(eidData, patient, selectZipCities(getState()) ?? [], BELGIUM);
    if (!eidDomicile || isBlank(eidDomicile.city) || isBlank(eidDomicile.postalCode)) {
      console.log(
        '[EidAsyncThunks]#updateEidPatient No city or postal code found in eid data, navigating to patient form',
      );
      openPatientForm(getState(), eidData, patient);
      return undefined;
    }
    const update = await cancelOnNurseChange(
      dispatch(updatePatientWithEidData({ original: patient, eidData, eidDomicile })),
    );
    if (updatePatientWithEidData.rejected.match(update)) {
      open(patient);
      return rejectWithValue(update.payload);
    }
    open(update.payload);
    return undefined;
  },
);

async function readPhoto(eidData: EidData, getState: () => RootState): Promise<string | undefined> {
  try {
    const { picture, ssin } = await EidReaderModule.readPicture();
    // Another card may have been inserted since.
    if (ssin !== eidData.ssin && !selectStandInCard(getState())) {
      throw new Error('The picture is of another card');
    }
    track(AnalyticsActions.SUCCESS_READING_EID_PHOTO);
    return LayoutConstants.BASE64_PREFIX + picture;
  } catch (failure) {
    console.log('[EidAsyncThunks] Error reading eID photo.', messageOf(failure));
    track(AnalyticsActions.ERROR_READING_EID_PHOTO, messageOf(failure));
    return undefined;
  }
}

/** Reads the photo on the card, unless the nurse may not change patients. */
export const readEidPhoto = createAppAsyncThunk<string | undefined, { eidData: EidData }>(
  'eid/readEidPhoto',
  async ({ eidData }, { getState }) =>
    canUpdatePatient(getState()) ? cancelOnNurseChange(readPhoto(eidData, getState)) : undefined,
);

/** Continues with the card's patient, or with a new one if there is none. */
export const processEidDataForPatient = createAppAsyncThunk<void, { eidData: EidData; patient?: Patient }>(
  'eid/processEidDataForPatient',
  async ({ eidData, patient }, { getState, dispatch }) => {
    if (patient) {
      // Stored first: a patient known only to the server would otherwise be created again.
      dispatch(addOrUpdatePatient(patient));
    }
    const photo = patient?.photo ? undefined : await dispatch(readEidPhoto({ eidData })).unwrap();
    if (patient) {
      await dispatch(updateEidPatient({ eidData: { ...eidData, photo }, patient }));
    } else {
      openPatientForm(getState(), eidData);
    }
  },
);

/** Rejects a card that isn't the one of the visit's patient. */
export const checkMatchingVisit = createAppAsyncThunk<
  { showEidInfoMatchesAlert?: boolean } | undefined,
  { eidData: EidData; visit: Visit }
>('eid/processWithActiveVisit', async ({ eidData, visit }, { getState, dispatch, rejectWithValue }) => {
  const patient = findNewestPatient(getState(), visit.patient);
  if (DateUtil.isDateInFuture(visit.date)) {
    return rejectWithValue(ErrorMessageKey.READ_EID_FUTURE);
  }
  if (isBlank(patient.ssin) && EidDataComparer.patientMatchesWithEidData(patient, eidData, false)) {
    return { showEidInfoMatchesAlert: true };
  }
  if (isBlank(patient.ssin) || patient.ssin !== eidData.ssin) {
    track(AnalyticsActions.FALSE_EID);
    return rejectWithValue(ErrorMessageKey.FALSE_EID);
  }
  void dispatch(processEidDataForPatient({ eidData, patient }));
  return undefined;
});

export const searchMatchingPatient = createAppAsyncThunk<void, EidData>(
  'eid/searchMatchingPatient',
  async (eidData, { getState, dispatch, rejectWithValue }) => {
    if (eidData.ssin && eidData.ssin === selectUserInfo(getState())?.ssin) {
      // The nurse's own card, still in the reader after signing in. A reader that wakes up reports it as newly
      // inserted.
      return rejectWithValue(ErrorMessageKey.OWN_EID);
    }
    const { readingId } = getState().eid;
    const search = await dispatch(findPatientByEidData(eidData));
    // The reading was cancelled or the app was locked meanwhile.
    if (getState().eid.readingId !== readingId) {
      return undefined;
    }
    if (findPatientByEidData.rejected.match(search)) {
      console.error(
        '[EidAsyncThunks] Error when retrieving patient with eid data',
        describeFailure(search.payload ?? search.error),
      );
      void dispatch(processEidDataForPatient({ eidData }));
    } else if (!Array.isArray(search.payload)) {
      void dispatch(processEidDataForPatient({ eidData, patient: search.payload }));
    } else if (search.payload.length === 0) {
      void dispatch(processEidDataForPatient({ eidData }));
    } else {
      dispatch(setEidProgress(undefined));
      NavigationService.navigate(Screens.EID_STACK_NAVIGATOR, {
        screen: Screens.PATIENT_SUGGESTIONS,
        params: { patients: search.payload },
      });
    }
    return undefined;
  },
);
