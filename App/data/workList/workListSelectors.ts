import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '#/core/store/RootState';
import type { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { DayPart } from '#/foundation/records/DayPart';
import type { Visit } from '#/foundation/records/Visit';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';

// A constant, so that components don't render again for a new empty array.
const NO_VISITS: Visit[] = [];
const NO_DAY_PARTS: DayPart[] = [];

export const selectSelectedDate = ({ workList }: RootState) => workList.selectedDate;
export const selectTours = ({ workList }: RootState) => workList.tours;
export const selectDayParts = ({ workList: { dayParts } }: RootState) =>
  Array.isArray(dayParts) ? dayParts : NO_DAY_PARTS;
export const selectActiveDayParts = createSelector([selectDayParts], dayParts =>
  dayParts.filter(({ active }) => active),
);
export const selectWorkList = ({ workList }: RootState) => workList.workList;
export const selectSortedWorkList = createSelector([selectWorkList], WorkListUtil.getSortedWorkList);
export const selectAllVisits = createSelector([selectWorkList], WorkListUtil.getAllVisits);

/** Also returns an empty array for a day that was never loaded: see `selectIsDayStored`. */
export const selectVisitsOfDay = (state: RootState, date: string): Visit[] =>
  WorkListUtil.get(selectWorkList(state), date)?.visits ?? NO_VISITS;

export const selectIsDayStored = (state: RootState, date: string): boolean =>
  WorkListUtil.get(selectWorkList(state), date) !== undefined;

/** Not memoized: the date changes at midnight. */
export const selectVisitsOfToday = (state: RootState): Visit[] =>
  selectVisitsOfDay(state, DateFormatter.formatToInternationalDate());

interface VisitQuery {
  visitResourceId?: string;
  /** Searches only this day. */
  date?: string;
}

export const selectVisit = (state: RootState, { visitResourceId, date }: VisitQuery): Visit | undefined => {
  if (!visitResourceId) {
    return undefined;
  }
  return date
    ? selectVisitsOfDay(state, date).find(({ resourceId }) => resourceId === visitResourceId)
    : WorkListUtil.getVisitById(selectWorkList(state), visitResourceId);
};

export const selectVisitCountByStatus = (state: RootState, date: string, statuses: VisitStatus[]): number =>
  WorkListUtil.getVisitsForDayAndStatus(selectWorkList(state), date, statuses).length;

/** Returns the patient of the last stored visit. */
export const selectPatientFromWorklist = createSelector(
  [selectAllVisits],
  visits => (patientResourceId: string) =>
    visits.findLast(({ patient }) => patient.resourceId === patientResourceId)?.patient,
);

export const selectInterventionsByCarePlan = createSelector(
  [selectAllVisits, (_state: RootState, carePlanResourceId: string) => carePlanResourceId],
  (visits, carePlanResourceId) =>
    visits.flatMap(({ interventions }) =>
      interventions.filter(intervention => intervention.carePlanResourceId === carePlanResourceId),
    ),
);
