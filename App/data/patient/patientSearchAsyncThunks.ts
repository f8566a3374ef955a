/*
 * Finds patients by free text, by personal details, by national number or by the data of an
 * identity card. The searches share one path: a server call is tried while the connection allows
 * it, and the patients stored on the device are searched otherwise or when that call fails. What
 * was found becomes the payload, while isDeviceOnly travels beside it in the action's meta, so a
 * screen can tell that the result may be incomplete. The card search builds on two of the others:
 * first the exact number, then similar patients. Nothing here puts the found patients into the
 * store.
 */
import { describeFailure } from '#/core/http/transportErrors';
import { doPagedCall } from '#/core/http/APIService';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import type { RootState } from '#/core/store/RootState';
import type { EidData } from '#/foundation/records/EidData';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import type { Patient, PatientSearchInfo } from '#/foundation/records/Patient';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { PatientUtil } from '#/foundation/util/PatientUtil';
import { SsinUtil } from '#/foundation/util/SsinUtil';
import { isBlank, matches, splitAndGetFirstPart } from '#/foundation/util/TextUtil';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { PatientAPI } from './PatientAPI';
import { selectPatientBySsin, selectPatients } from './patientSelectors';

interface SearchMeta {
  /** True when the server couldn't be searched: it may know patients who aren't found here. */
  isDeviceOnly: boolean;
}

/**
 * Types the meta that fulfillWithValue must be given, so a thunk can't leave out isDeviceOnly.
 */
interface SearchConfig {
  fulfilledMeta: SearchMeta;
}

type Search<Found> = SearchMeta & { found: Found };

/**
 * Takes both searches as functions, so that the device is searched only when its result is needed.
 * The failure text is just the prefix of the log line.
 */
async function searchServerFirst<Found>(
  state: RootState,
  askServer: () => Promise<Found>,
  searchDevice: () => Found,
  failure: string,
): Promise<Search<Found>> {
  if (selectCanPerformOnline(state)) {
    try {
      return { found: await askServer(), isDeviceOnly: false };
    } catch (error) {
      // A cancelled request says nothing about the server. Without the rethrow, the caller would
      // get device results for a search that was given up.
      if (isCancelled(error)) {
        throw error;
      }
      console.error(failure, describeFailure(error));
    }
  }
  // Reached without a connection as well as after a failed call, so a server error also sets
  // isDeviceOnly.
  return { found: searchDevice(), isDeviceOnly: true };
}

/**
 * The name is compared in both orders, so a full name can be typed either way round. The number is
 * compared as stored and as formatted, and of the addresses only the first one's city counts.
 */
const searchByText = (state: RootState, text: string): Patient[] =>
  selectPatients(state).filter(({ firstName, lastName, ssin, addressList }) =>
    [
      `${firstName} ${lastName}`,
      `${lastName} ${firstName}`,
      ssin,
      SsinUtil.formatSSIN(ssin),
      addressList?.[0]?.city,
    ].some(field => matches(field, text)),
  );

export const quickSearch = createAppAsyncThunk<Patient[], string | undefined, SearchConfig>(
  'patient/quickSearch',
  async (text = '', { getState, fulfillWithValue }) => {
    // A text whose trimmed length equals the limit is still too short. The flag is false because
    // no search took place that could have missed somebody.
    if (text.trim().length <= LayoutConstants.MIN_QUICK_SEARCH_LENGTH) {
      return fulfillWithValue([], { isDeviceOnly: false });
    }
    const { found, isDeviceOnly } = await searchServerFirst(
      getState(),
      async () => (await PatientAPI.search(text)).slice.content,
      () => searchByText(getState(), text),
      '[PatientService] Error when performing search',
    );
    return fulfillWithValue(found, { isDeviceOnly });
  },
);

/**
 * Only the first word of the first name is compared: "Anna Maria" searches for "Anna". Without a
 * gender in the search, patients of each gender remain.
 */
const suggestFromDevice = (state: RootState, { firstName, lastName, gender }: PatientSearchInfo): Patient[] =>
  selectPatients(state).filter(
    patient =>
      matches(patient.firstName, splitAndGetFirstPart(firstName, ' ')) &&
      matches(patient.lastName, lastName) &&
      (!gender || patient.gender === gender),
  );

/**
 * Takes getState instead of a state, so the device search after a failed call sees the patients
 * stored by then.
 */
const suggest = (getState: () => RootState, searchInfo: PatientSearchInfo): Promise<Search<Patient[]>> =>
  searchServerFirst(
    getState(),
    () => doPagedCall(page => PatientAPI.findSuggestions(page, searchInfo)),
    () => suggestFromDevice(getState(), searchInfo),
    '[PatientAsyncThunks] Cannot retrieve suggestions, fallback to offline...',
  );

/** Finds existing patients who resemble the one that the nurse is about to create. */
export const findPatientSuggestions = createAppAsyncThunk<Patient[], PatientSearchInfo, SearchConfig>(
  'patient/findPatientSuggestions',
  async (searchInfo, { getState, fulfillWithValue }) => {
    const { found, isDeviceOnly } = await suggest(getState, searchInfo);
    return fulfillWithValue(found, { isDeviceOnly });
  },
);

/**
 * A blank number finds nobody and sends no request.
 */
async function searchBySsin(getState: () => RootState, ssin?: string): Promise<Search<Patient | undefined>> {
  if (isBlank(ssin)) {
    return { found: undefined, isDeviceOnly: false };
  }
  const findOnDevice = () => selectPatientBySsin(getState())(ssin);
  return searchServerFirst(
    getState(),
    async () => {
      const { content } = (await PatientAPI.findSuggestions(1, { ssin })).page;
      // Suggestions may merely resemble the number, so only an exact match counts. If the server
      // suggests somebody but no exact match, the result is undefined; the device is asked only
      // when the page is empty.
      return content.length > 0 ? content.find(patient => patient.ssin === ssin) : findOnDevice();
    },
    findOnDevice,
    '[PatientService] Error findPatientBySsin',
  );
}

export const findPatientBySsin = createAppAsyncThunk<Patient | undefined, string | undefined, SearchConfig>(
  'patient/findPatientBySsin',
  async (ssin, { getState, fulfillWithValue }) => {
    const { found, isDeviceOnly } = await searchBySsin(getState, ssin);
    return fulfillWithValue(found, { isDeviceOnly });
  },
);

/** Returns the patient with the card's national number or, if there is none, a list of similar patients. */
export const findPatientByEidData = createAppAsyncThunk<Patient | Patient[], EidData, SearchConfig>(
  'patient/findPatientByEidData',
  async (eidData, { getState, fulfillWithValue }) => {
    const { found: patient, isDeviceOnly } = await searchBySsin(getState, eidData.ssin);
    if (patient) {
      return fulfillWithValue(patient, { isDeviceOnly });
    }
    // Costs a second search, so it runs only when the number found nobody. The connection is
    // judged anew for it.
    const suggestions = await suggest(getState, PatientUtil.mapToSearchInfo(eidData));
    // One search limited to the device is enough to set the flag: if the number search failed and
    // the suggestions came from the server, true || false gives true.
    return fulfillWithValue(suggestions.found, { isDeviceOnly: isDeviceOnly || suggestions.isDeviceOnly });
  },
);
