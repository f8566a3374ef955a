import { useCallback, useContext } from 'react';

import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { ExecutedLocationService } from '#/data/location/ExecutedLocationService';
import { usePatient } from '#/data/patient/usePatient';
import { selectResidences } from '#/data/residence/residenceSelectors';
import { PRACTICE_ROOM_TYPES } from '#/foundation/codes/ExecutedLocationType';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import { ExecutedLocationUtil } from '#/foundation/util/ExecutedLocationUtil';
import { VisitContext } from '#/features/context/VisitContext';
import { useFocusedLoad, type FocusedLoad } from '#/ui/components/useFocusedLoad';

interface ExecutedLocations extends Pick<FocusedLoad<unknown>, 'status' | 'reload'> {
  /** Undefined until they have loaded, if none are stored on this device. */
  executedLocations?: ExecutedLocation[];
}

const isPracticeRoom = ({ type }: ExecutedLocation): boolean =>
  type !== undefined && PRACTICE_ROOM_TYPES.includes(type);

/**
 * Returns where a patient can be cared for: the addresses stored on this device until the server's have loaded, so that
 * nothing moves under the nurse's thumb. Refetches on focus, and when the patient or the care address of the open visit
 * changes.
 */
export const useExecutedLocations = (patientId?: string, includePracticeRooms = false): ExecutedLocations => {
  const dispatch = useAppDispatch();
  const patient = usePatient(patientId);
  const findResidences = useAppSelector(selectResidences);
  const careAddressId = useContext(VisitContext).visit?.location?.resourceId;

  const load = useCallback(
    async (signal: AbortSignal) => {
      const found = patient && (await dispatch(ExecutedLocationService.findAll(patient, signal)));
      if (!found) {
        throw new Error('The care addresses could not be read');
      }
      return found;
    },
    // The patient object is replaced on every refresh, but her addresses change only with her version.
    // oxlint-disable-next-line react/exhaustive-deps
    [dispatch, patient?.resourceId, patient?.version, careAddressId],
  );
  const { status, data, reload } = useFocusedLoad(patient && load, { worksOffline: true });
  const stored = patient && ExecutedLocationService.findAllOffline(patient, findResidences(patient.resourceId));
  const executedLocations = (data ?? stored)?.filter(location =>
    isPracticeRoom(location) ? includePracticeRooms : ExecutedLocationUtil.hasAddress(location),
  );
  // The server may know an address when this device has none.
  const isUnknown = !data && executedLocations?.length === 0;
  return { status, reload, executedLocations: isUnknown ? undefined : executedLocations };
};
