/*
 * Picks the location to show for one visit: its own, or offline the matching one from the
 * patient's stored file. Executed visits and those in a practice room keep their own location.
 */
import { useAppSelector } from '#/core/store/hooks';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { ExecutedLocationService } from '#/data/location/ExecutedLocationService';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { selectResidences } from '#/data/residence/residenceSelectors';
import { PRACTICE_ROOM_TYPES } from '#/foundation/codes/ExecutedLocationType';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import type { VisitSummary } from '#/foundation/records/VisitSummary';
import { ExecutedLocationUtil } from '#/foundation/util/ExecutedLocationUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';

/** The address to show. Offline, the patient's file may have a newer one than the visit. */
export function useShownLocation(visit: VisitSummary): ExecutedLocation | undefined {
  const { location, patient } = visit;
  // The selector hook comes first because `||` stops at the first true operand: further on, it
  // would be skipped in some renders, which React doesn't allow.
  const isSettled =
    useAppSelector(selectCanPerformOnline) ||
    VisitUtil.isVisitExecuted(visit) ||
    PRACTICE_ROOM_TYPES.some(type => type === location?.type);
  // Once settled, this selects undefined, so changes to the patient's file don't cause a render
  // here.
  const stored = useAppSelector(state => (isSettled ? undefined : selectPatientById(state, patient.resourceId)));
  const findResidences = useAppSelector(selectResidences);
  if (!stored) {
    return location;
  }
  const known = ExecutedLocationService.findAllOffline(stored, findResidences(stored.resourceId));
  // Without a match on type and id, the visit's own location remains.
  return ExecutedLocationUtil.getLocationWithId(known, location?.type, location?.resourceId) ?? location;
}
