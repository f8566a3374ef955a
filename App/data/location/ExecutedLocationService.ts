/*
 * Finds the places where a patient can be cared for, and the one that applies on the day of a
 * visit. Both thunks hand two functions to `processRequest`: one asks the server, the other builds
 * the answer from the domicile and the residences in the store. The store is read inside the
 * offline function, so it sees the state at the moment of the call.
 */
import { requireList } from '#/core/http/foreignAnswers';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import type { Patient } from '#/foundation/records/Patient';
import type { Residence } from '#/foundation/records/Residence';
import type { Visit } from '#/foundation/records/Visit';
import { DateUtil } from '#/foundation/util/DateUtil';
import { ExecutedLocationUtil } from '#/foundation/util/ExecutedLocationUtil';
import { OnlineOfflineService } from '#/core/connection/OnlineOfflineService';
import { selectResidences } from '#/data/residence/residenceSelectors';
import { ExecutedLocationAPI } from './ExecutedLocationAPI';

type LocatedPatient = Pick<Patient, 'resourceId' | 'addressList'>;

/**
 * `automaticLocation` is false, which tells a residence apart from the domicile that
 * `findAutomaticLocation` falls back to offline. A residence without a name gets an empty
 * description.
 */
const mapResidence = ({ category, address, name = '', resourceId }: Residence): ExecutedLocation => ({
  type: category,
  address,
  description: name,
  automaticLocation: false,
  resourceId,
});

/** A stay includes its first and its last day. */
const isStayingOn =
  (date: string) =>
  ({ boundsPeriod }: Residence): boolean =>
    boundsPeriod !== undefined &&
    DateUtil.isDateAfterOrEqual(boundsPeriod.startDate, date) &&
    (!boundsPeriod.endDate || DateUtil.isDateAfterOrEqual(date, boundsPeriod.endDate));

export const ExecutedLocationService = {
  /** Returns the locations known on this device, the domicile first. `residences` are the patient's own. */
  findAllOffline: (patient: LocatedPatient, residences: Residence[]): ExecutedLocation[] => [
    ExecutedLocationUtil.getDomicile(patient),
    ...residences.map(mapResidence),
  ],

  /** A thunk. Resolves to undefined when the request has failed or was cancelled. */
  findAll:
    (patient: LocatedPatient, signal?: AbortSignal) =>
    async (dispatch: AppDispatch, getState: () => RootState): Promise<ExecutedLocation[] | undefined> => {
      const findOffline = () =>
        ExecutedLocationService.findAllOffline(patient, selectResidences(getState())(patient.resourceId));
      return dispatch(
        OnlineOfflineService.processRequest({
          // An empty string becomes undefined before the check, so `requireList` meets a missing
          // answer and not a text. A list, even an empty one, is handed on as it is.
          callOnline: async () =>
            requireList((await ExecutedLocationAPI.findAll(patient.resourceId, signal)) || undefined),
          findOffline,
          errorKey: ErrorMessageKey.GET_LOCATIONS,
        }),
      );
    },

  /** A thunk. Resolves to where the patient is on the day of the visit, or undefined when the request has failed. */
  findAutomaticLocation:
    ({ patient, date }: Pick<Visit, 'patient' | 'date'>, signal?: AbortSignal) =>
    async (dispatch: AppDispatch, getState: () => RootState): Promise<ExecutedLocation | undefined> =>
      dispatch(
        OnlineOfflineService.processRequest({
          callOnline: () => ExecutedLocationAPI.findAutomaticLocation(patient.resourceId, date, signal),
          findOffline: () => {
            // The first match wins when stays overlap. For a stay from 2026-03-01 until
            // 2026-03-05, both of these days match and 2026-03-06 doesn't; without an end date,
            // later days keep matching.
            const residence = selectResidences(getState())(patient.resourceId).find(isStayingOn(date));
            // The spread makes a copy, so the flag is set without touching the record that
            // `getDomicile` returned.
            return residence
              ? mapResidence(residence)
              : { ...ExecutedLocationUtil.getDomicile(patient), automaticLocation: true };
          },
          errorKey: ErrorMessageKey.GET_LOCATIONS,
        }),
      ),
};
