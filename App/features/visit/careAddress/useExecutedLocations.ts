import { useCallback, useContext } from 'react';

import { useAppDispatch } from '#/core/store/hooks';
import { ExecutedLocationService } from '#/data/location/ExecutedLocationService';
import { usePatient } from '#/data/patient/usePatient';
import { PRACTICE_ROOM_TYPES } from '#/foundation/codes/ExecutedLocationType';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import { ExecutedLocationUtil } from '#/foundation/util/ExecutedLocationUtil';
import { VisitContext } from '#/features/context/VisitContext';
import { useFocusedLoad, type FocusedLoad } from '#/ui/components/useFocusedLoad';

interface ExecutedLocations extends Pick<FocusedLoad<unknown>, 'status' | 'reload'> {
  /** Absent until they are known. */
  executedLocations?: ExecutedLocation[];
}

const isPracticeRoom = ({ type }: ExecutedLocation): boolean =>
  type !== undefined && PRACTICE_ROOM_TYPES.includes(type);

/**
 * Where a patient can be cared for, read anew when the screen comes into view and when the patient or the care address
 * of the open visit changes.
 */
export const useExecutedLocations = (patientId?: string, includePracticeRooms = false): ExecutedLocations => {
  const dispatch = useAppDispatch();
  const patient = usePatient(patientId);
  const careAddressId = useContext(VisitContext).visit?.location?.resourceId;

  const load = useCallback(
    async (signal: AbortSignal) => {
      const found = patient && (await dispatch(ExecutedLocationService.findAll(patient, signal)));
      if (!found) {
        throw new Error('The care addresses could not be read');
      }
      return found;
    },
    // The patient's record is replaced at every refresh; only a new version can have moved her.
    // oxlint-disable-next-line react/exhaustive-deps
    [dispatch, patient?.resourceId, patient?.version, careAddressId],
  );
  const { status, data, reload } = useFocusedLoad(patient && load, { worksOffline: true });
  return {
    status,
    reload,
    executedLocations: data?.filter(location =>
      isPracticeRoom(location) ? includePracticeRooms : ExecutedLocationUtil.hasAddress(location),
    ),
  };
};
