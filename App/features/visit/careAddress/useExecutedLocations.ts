import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useContext, useState } from 'react';

import { useAppDispatch } from '#/core/store/hooks';
import { ExecutedLocationService } from '#/data/location/ExecutedLocationService';
import { usePatient } from '#/data/patient/usePatient';
import { PRACTICE_ROOM_TYPES } from '#/foundation/codes/ExecutedLocationType';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import { VisitContext } from '#/features/context/VisitContext';

interface ExecutedLocations {
  loading: boolean;
  /** Empty until the first load has ended. */
  executedLocations: ExecutedLocation[];
  /** The list is what was found: an empty one then means that there are none. */
  isLoaded: boolean;
  reload: () => void;
}

const isPracticeRoom = ({ type }: ExecutedLocation): boolean =>
  type !== undefined && PRACTICE_ROOM_TYPES.includes(type);

/**
 * Where a patient can be cared for, read anew when the screen comes into view and when the patient or the care address
 * of the open visit changes. The newest load counts.
 */
export const useExecutedLocations = (patientId?: string, includePracticeRooms = false): ExecutedLocations => {
  const dispatch = useAppDispatch();
  const patient = usePatient(patientId);
  const careAddressId = useContext(VisitContext).visit?.location?.resourceId;
  const [found, setFound] = useState<ExecutedLocation[]>();
  const [loading, setLoading] = useState(false);
  const [attempt, setAttempt] = useState(0);

  useFocusEffect(
    useCallback(() => {
      if (!patient) {
        return;
      }
      const controller = new AbortController();
      const load = async () => {
        setLoading(true);
        const locations = await dispatch(ExecutedLocationService.findAll(patient, controller.signal));
        if (controller.signal.aborted) {
          return;
        }
        if (locations) {
          setFound(locations);
        }
        setLoading(false);
      };
      void load();
      return () => {
        controller.abort();
        setLoading(false);
      };
      // The patient's record is replaced at every refresh; only a new version can have moved her.
      // oxlint-disable-next-line react/exhaustive-deps
    }, [dispatch, patient?.resourceId, patient?.version, careAddressId, attempt]),
  );

  return {
    loading,
    executedLocations: (found ?? []).filter(location => includePracticeRooms || !isPracticeRoom(location)),
    isLoaded: found !== undefined,
    reload: () => setAttempt(attempt + 1),
  };
};
