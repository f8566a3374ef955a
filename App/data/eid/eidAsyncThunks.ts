import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { DISPLAY_WORKLIST } from '#/core/accessRights/accessRightLists';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { ErrorReportLogger } from '#/core/analytics/ErrorReportLogger';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { selectAppLocked } from '#/core/auth/authSelectors';
import { describeFailure } from '#/core/http/transportErrors';
import { NavigationService } from '#/core/navigation/NavigationService';
import { Screens } from '#/core/navigation/Screens';
import { selectZipCities } from '#/core/referenceData/referenceDataSelectors';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import type { AppStore, RootState } from '#/core/store/RootState';
import { rememberNurse } from '#/core/user/rememberNurse';
import { selectUserId, selectUserInfo, selectUserPermissions } from '#/core/user/userSelectors';
import { addOrUpdatePatient } from '#/data/patient/patientActions';
import { updatePatientWithEidData } from '#/data/patient/patientAsyncThunks';
import { uploadPhoto } from '#/data/patient/patientPhotoAsyncThunks';
import { findPatientByEidData } from '#/data/patient/patientSearchAsyncThunks';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { selectActiveVisit } from '#/data/workList/visitSelectors';
import { loadVisits } from '#/data/workList/workListAsyncThunks';
import { EidReaderModule } from '#/device/cardReader';
import { RETRY_ERRORS, type EidError } from '#/foundation/codes/EidError';
import { EidProgress } from '#/foundation/codes/EidProgress';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { BELGIUM } from '#/foundation/records/Address';
import type { EidData } from '#/foundation/records/EidData';
import { isCancelled } from '#/foundation/records/ErrorResponse';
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

/** How an attempt to read the card ended; one of these is there, unless the nurse has given it up. */
export interface CardReading {
  eidData?: EidData;
  error?: string;
  noCardInserted?: boolean;
  /** The attempt failed and has already started the next one. */
  triggeredRetry?: boolean;
}

const track = (action: AnalyticsActions, name?: string) =>
  MatomoTracker.trackEvent(AnalyticsCategories.EID, action, name);

const messageOf = (failure: unknown) => (failure instanceof Error ? failure.message : String(failure));

/** One attempt; what a second one can cure starts the next. `eidListeners` goes on with a card that was read. */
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
    // Cancel, the lock and a newer reading end this one, whatever the reader still answers.
    const isGivenUp = () => getState().eid.readingId !== requestId;
    try {
      const eidData = selectStandInCard(getState()) ?? (await EidReaderModule.readCard());
      if (isGivenUp()) {
        return {};
      }
      track(AnalyticsActions.SUCCESS_READING_EID);
      console.log('[EidAsyncThunks] Card reading succeeded.');
      return { eidData };
    } catch (failure) {
      if (isGivenUp()) {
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

/** For developers: the card itself, whatever the flags say, and nothing follows. */
export const readCardForStub = createAppAsyncThunk<CardReading>('eid/readCardForStub', async () => ({
  eidData: await EidReaderModule.readCard(),
}));

interface PatientCard {
  eidData: EidData;
  patient: Patient;
}

/** Another card has been read since: what follows that one stays on the screen. */
const isOvertaken = ({ eid }: RootState, { ssin }: EidData) =>
  eid.readingId !== undefined && eid.eidData?.ssin !== ssin;

/** The planning may have changed since it was loaded: what is missing here would be planned a second time. */
async function refreshVisits({ resourceId }: Patient, { getState, dispatch }: Pick<AppStore, 'getState' | 'dispatch'>) {
  const state = getState();
  const isVisited =
    selectActiveVisit(state)?.patient.resourceId === resourceId || selectVisitsToIdentify(state, resourceId).length > 0;
  const executorId = selectUserId(state);
  const hasWorkList = AccessRightUtil.hasAccess(selectUserPermissions(state), DISPLAY_WORKLIST);
  if (!isVisited && executorId && hasWorkList) {
    await dispatch(loadVisits({ executorId, date: DateFormatter.formatToInternationalDate() }));
  }
}

/** As this device knows her now, unless the caller knows better. */
function findPresent(state: RootState, patient: Patient): Patient {
  const stored = selectPatientById(state, patient.resourceId);
  return stored && stored.version >= patient.version ? stored : patient;
}

/** The form shows the card that is held now: after a cancelled reading that may be somebody else's. */
function openPatientForm(state: RootState, { ssin }: EidData, patient?: Patient) {
  if (!selectAppLocked(state) && state.eid.eidData?.ssin === ssin) {
    EidNavigationService.navigateToPatientForm(patient?.resourceId);
  }
}

/** Brings the patient in line with her card, and opens what comes next. */
export const updateEidPatient = createAppAsyncThunk<void, PatientCard>(
  'eid/updateEidPatient',
  async ({ eidData, patient: given }, { getState, dispatch, rejectWithValue }) => {
    const isHere = rememberNurse(getState);
    await refreshVisits(given, { getState, dispatch });
    if (!isHere()) {
      return undefined;
    }
    const patient = findPresent(getState(), given);
    const open = (updated: Patient) => {
      if (isHere() && !isOvertaken(getState(), eidData)) {
        EidNavigationService.navigateToVisitScreen(eidData, updated, getState());
      }
    };
    if (
      EidDataComparer.patientMatchesWithEidData(patient, eidData) &&
      EidDataComparer.domicileMatchesWithEidAddress(patient, eidData)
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
    const update = await dispatch(updatePatientWithEidData({ original: patient, eidData, eidDomicile }));
    if (updatePatientWithEidData.rejected.match(update)) {
      open(patient);
      return rejectWithValue(update.payload);
    }
    open(update.payload);
    return undefined;
  },
);

/** The picture on the card, which also becomes the patient's. */
export const readEidPhoto = createAppAsyncThunk<string | undefined, { eidData: EidData; patient?: Patient }>(
  'eid/readEidPhoto',
  async ({ eidData, patient }, { getState, dispatch, rejectWithValue }) => {
    const isHere = rememberNurse(getState);
    let photo: string;
    try {
      const { picture, ssin } = await EidReaderModule.readPicture();
      // Somebody may have put another card in since.
      if (ssin !== eidData.ssin && !selectStandInCard(getState())) {
        throw new Error('The picture is of another card');
      }
      photo = LayoutConstants.BASE64_PREFIX + picture;
    } catch (failure) {
      console.log('[EidAsyncThunks] Error reading eID photo.', messageOf(failure));
      track(AnalyticsActions.ERROR_READING_EID_PHOTO, messageOf(failure));
      return undefined;
    }
    track(AnalyticsActions.SUCCESS_READING_EID_PHOTO);
    if (!patient || !isHere()) {
      return photo;
    }
    if (!isOvertaken(getState(), eidData)) {
      dispatch(setEidProgress(EidProgress.PHOTO_UPLOAD));
    }
    const upload = await dispatch(uploadPhoto({ photo, patient }));
    return uploadPhoto.rejected.match(upload) ? rejectWithValue(upload.payload) : photo;
  },
);

/** Goes on with the card once it's known whose it is; without a patient, with a new one. */
export const processEidDataForPatient = createAppAsyncThunk<void, { eidData: EidData; patient?: Patient }>(
  'eid/processEidDataForPatient',
  async ({ eidData, patient }, { getState, dispatch }) => {
    const isHere = rememberNurse(getState);
    if (patient) {
      // One whom only the server knew would be made a second time.
      dispatch(addOrUpdatePatient(patient));
    }
    if (!patient?.photo) {
      const reading = await dispatch(readEidPhoto({ eidData, patient }));
      // The next nurse is to make no changes with this one's card.
      if (!isHere() || (readEidPhoto.rejected.match(reading) && isCancelled(reading.payload))) {
        return;
      }
    }
    if (patient) {
      await dispatch(updateEidPatient({ eidData, patient }));
    } else {
      openPatientForm(getState(), eidData);
    }
  },
);

/** The card must be that of the open visit's patient. */
export const checkMatchingVisit = createAppAsyncThunk<
  { showEidInfoMatchesAlert?: boolean } | undefined,
  { eidData: EidData; visit: Visit }
>('eid/processWithActiveVisit', async ({ eidData, visit }, { getState, dispatch, rejectWithValue }) => {
  const patient = findPresent(getState(), visit.patient);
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

/** Without an open visit, the card tells which patient it's about. */
export const searchMatchingPatient = createAppAsyncThunk<void, EidData>(
  'eid/searchMatchingPatient',
  async (eidData, { getState, dispatch, rejectWithValue }) => {
    if (eidData.ssin && eidData.ssin === selectUserInfo(getState())?.ssin) {
      // The nurse's own, with which she has signed in. A reader that wakes up tells of it as if it had just gone in.
      return rejectWithValue(ErrorMessageKey.OWN_EID);
    }
    const { readingId } = getState().eid;
    const search = await dispatch(findPatientByEidData(eidData));
    // Cancelled meanwhile, or the app is locked.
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
