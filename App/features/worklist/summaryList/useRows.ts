import { copyWithStructuralSharing } from '@reduxjs/toolkit/query/react';
import { useMemo, useState } from 'react';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { ExecutedLocationService } from '#/data/location/ExecutedLocationService';
import { selectPatientsById } from '#/data/patient/patientSelectors';
import { selectResidences } from '#/data/residence/residenceSelectors';
import { PRACTICE_ROOM_TYPES } from '#/foundation/codes/ExecutedLocationType';
import type { Address } from '#/foundation/records/Address';
import { summarizePatient, type VisitSummary } from '#/foundation/records/VisitSummary';
import { ExecutedLocationUtil } from '#/foundation/util/ExecutedLocationUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { WORKLIST_ITEM_TYPES, type WorkListItem } from '#/foundation/util/WorkListUtil';

/** All that a row shows, or hands over when it is pressed: nothing else in a visit renders its row again. */
export interface ListedVisit extends Pick<
  VisitSummary,
  'resourceId' | 'version' | 'status' | 'date' | 'time' | 'executionDateTime' | 'identityValidation' | 'patient'
> {
  address?: Address;
  codes: string[];
}

export type Row = ReturnType<typeof useRows>[number];

export function toListedVisit(visit: VisitSummary, address: Address | undefined): ListedVisit {
  const { resourceId, version, status, date, time, executionDateTime, identityValidation } = visit;
  return {
    resourceId,
    version,
    status,
    date,
    time,
    executionDateTime,
    identityValidation,
    patient: summarizePatient(visit.patient),
    address,
    codes: visit.interventions.map(({ code }) => code.nameCode ?? ''),
  };
}

/** Returns a function that finds the address to show. Offline, the patient's file may have a newer one than the visit. */
function useFindAddress() {
  const patients = useAppSelector(state => (selectCanPerformOnline(state) ? undefined : selectPatientsById(state)));
  const findResidences = useAppSelector(selectResidences);
  return useMemo(
    () => (visit: VisitSummary) => {
      const { location, patient } = visit;
      const isSettled = VisitUtil.isVisitExecuted(visit) || PRACTICE_ROOM_TYPES.some(type => type === location?.type);
      const stored = isSettled ? undefined : patients?.get(patient.resourceId);
      const known = stored ? ExecutedLocationService.findAllOffline(stored, findResidences(stored.resourceId)) : [];
      return (ExecutedLocationUtil.getLocationWithId(known, location?.type, location?.resourceId) ?? location)?.address;
    },
    [patients, findResidences],
  );
}

/**
 * The rows of a list. One that stays the same remains the same object: whenever the connection goes or returns, the stored
 * visits and the server's replace each other, and differ only in what no row shows.
 */
export function useRows(items: WorkListItem[]) {
  const findAddress = useFindAddress();
  const newest = useMemo(
    () =>
      items.map(item =>
        item.type === WORKLIST_ITEM_TYPES.SECTIONHEADER
          ? item
          : { type: item.type, key: item.key, visit: toListedVisit(item.visitSummary, findAddress(item.visitSummary)) },
      ),
    [items, findAddress],
  );
  const [shown, setShown] = useState(newest);
  const rows = useMemo(() => copyWithStructuralSharing(shown, newest), [shown, newest]);
  if (rows !== shown) {
    setShown(rows);
  }
  return rows;
}
