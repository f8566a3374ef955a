import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { defaultDayPart } from '#/foundation/records/DayPart';
import type { DayPart } from '#/foundation/records/DayPart';
import type { Tour } from '#/foundation/records/Tour';
import type { Visit } from '#/foundation/records/Visit';
import type { VisitSummary } from '#/foundation/records/VisitSummary';
import type { WorkList, WorkListDay } from '#/foundation/records/WorkList';
import { remove, updateOrAdd } from './recordLists';
import { DateUtil } from './DateUtil';
import { IdentityValidationUtil } from './IdentityValidationUtil';

export const WORKLIST_ITEM_TYPES = { SECTIONHEADER: 'sectionHeader', DATA: 'data' } as const;

interface WorkListSectionHeader {
  type: typeof WORKLIST_ITEM_TYPES.SECTIONHEADER;
  /** The name of the day part. The list shows no header when it is empty. */
  description: string;
  key: string;
}

interface WorkListDataItem {
  type: typeof WORKLIST_ITEM_TYPES.DATA;
  visitSummary: VisitSummary;
  key: string;
}

export type WorkListItem = WorkListSectionHeader | WorkListDataItem;

/** In `startTime` the beginning of the day, in `endTime` its end. */
const MIDNIGHT = '00:00';

const createFiller = (startTime: string, endTime: string): DayPart => ({ ...defaultDayPart(), startTime, endTime });

/** Texts such as "08:30" can be compared directly. */
const isVisitTimeInDaypart = (time: string, { startTime, endTime }: DayPart): boolean =>
  time >= startTime && (time < endTime || endTime === MIDNIGHT);

const sortByStartTime = (dayParts: DayPart[]): DayPart[] =>
  [...dayParts].sort((a, b) => Number(a.startTime > b.startTime) - Number(a.startTime < b.startTime));

const addFirstDayPartIfNotPresent = (dayParts: DayPart[]): DayPart[] => {
  const first = dayParts[0];
  return first && first.startTime !== MIDNIGHT ? [createFiller(MIDNIGHT, first.startTime), ...dayParts] : dayParts;
};

const addLastDayPartIfNotPresent = (dayParts: DayPart[]): DayPart[] => {
  const last = dayParts.at(-1);
  return last && last.endTime !== MIDNIGHT ? [...dayParts, createFiller(last.endTime, MIDNIGHT)] : dayParts;
};

const addDayPartIfGapAfterIndex = (dayParts: DayPart[], index: number): DayPart[] => {
  const [part, next] = dayParts.slice(index, index + 2);
  // A part that starts at midnight can't have a gap before it: the added part would cover the whole evening.
  if (!part || !next || part.endTime === next.startTime || next.startTime === MIDNIGHT) {
    return dayParts;
  }
  return dayParts.toSpliced(index + 1, 0, createFiller(part.endTime, next.startTime));
};

const fillInGapsBetweenDayParts = (dayParts: DayPart[]): DayPart[] => {
  if (dayParts.length === 0) {
    return [createFiller(MIDNIGHT, MIDNIGHT)];
  }
  let filled = addLastDayPartIfNotPresent(addFirstDayPartIfNotPresent(sortByStartTime(dayParts)));
  for (let index = 0; index < filled.length - 1; index++) {
    filled = addDayPartIfGapAfterIndex(filled, index);
  }
  return filled;
};

const findDayPart = (dayParts: DayPart[], tours: Tour[], summary: VisitSummary): DayPart | undefined => {
  const { dayPartResourceId, tourResourceId, executionDateTime } = summary;
  const assigned =
    dayPartResourceId || (tourResourceId && tours.find(tour => tour.resourceId === tourResourceId)?.daypartResourceId);
  const time = executionDateTime ? DateUtil.getTimeFromDateTimeString(executionDateTime) : summary.time;
  return (
    (assigned ? dayParts.find(part => part.resourceId === assigned) : undefined) ??
    (time ? dayParts.find(part => isVisitTimeInDaypart(time, part)) : undefined)
  );
};

const toDataItem = (visitSummary: VisitSummary): WorkListDataItem => ({
  type: WORKLIST_ITEM_TYPES.DATA,
  visitSummary,
  key: visitSummary.resourceId,
});

const get = ({ list }: WorkList, date: string): WorkListDay | undefined => list.find(day => day.date === date);

const getVisitsForDay = (workList: WorkList, date: string): Visit[] => get(workList, date)?.visits ?? [];

const getAllVisits = ({ list }: WorkList): Visit[] => list.flatMap(({ visits }) => visits);

const getVisitsForPatient = (visits: Visit[], patientResourceId: string): Visit[] =>
  visits.filter(({ patient }) => patient.resourceId === patientResourceId);

const set = (workList: WorkList, date: string, visits: Visit[]): WorkList => ({
  ...workList,
  list: get(workList, date)
    ? workList.list.map(day => (day.date === date ? { ...day, visits } : day))
    : [...workList.list, { date, visits }],
});

/** Sorts by time, with visits without a time last, then by the patient's names. */
const compareVisits = (a: Visit, b: Visit): number => {
  if (a.time !== b.time) {
    if (!a.time || !b.time) {
      return a.time ? -1 : 1;
    }
    return a.time < b.time ? -1 : 1;
  }
  return a.patient.lastName.localeCompare(b.patient.lastName) || a.patient.firstName.localeCompare(b.patient.firstName);
};

const sortVisits = (visits: Visit[]): Visit[] => [...visits].sort(compareVisits);

/**
 * Groups visits by part of the day, and updates the worklist. Functions return a new worklist that reuses unchanged
 * visits, so that only changed ones are persisted again.
 */
export const WorkListUtil = {
  isVisitTimeInDaypart,
  sortByStartTime,
  addFirstDayPartIfNotPresent,
  addLastDayPartIfNotPresent,
  addDayPartIfGapAfterIndex,
  fillInGapsBetweenDayParts,
  findDayPart,

  /** Keeps the order and adds a header wherever the day part changes. Visits outside all day parts come last. */
  mapVisitSummariesToFlatListDataWithSections: (
    dayParts: DayPart[],
    tours: Tour[],
    visitSummaries: VisitSummary[],
  ): WorkListItem[] => {
    const filledDayParts = fillInGapsBetweenDayParts(dayParts);
    const placed = visitSummaries.map(summary => ({ summary, part: findDayPart(filledDayParts, tours, summary) }));
    const headerCounts = new Map<string, number>();
    const items: WorkListItem[] = [];
    let lastResourceId: string | undefined;
    for (const { summary, part } of [...placed.filter(({ part }) => part), ...placed.filter(({ part }) => !part)]) {
      const { resourceId, description } = part ?? defaultDayPart();
      if (resourceId !== lastResourceId) {
        const count = (headerCounts.get(resourceId) ?? 0) + 1;
        headerCounts.set(resourceId, count);
        items.push({ type: WORKLIST_ITEM_TYPES.SECTIONHEADER, description, key: `${resourceId}_${count}` });
        lastResourceId = resourceId;
      }
      items.push(toDataItem(summary));
    }
    return items;
  },

  mapVisitSummariesToFlatListData: (visitSummaries: VisitSummary[]): WorkListDataItem[] =>
    visitSummaries.map(toDataItem),

  get,
  getVisitsForDay,
  getAllVisits,
  getVisitsForPatient,

  getVisitsForDayAndStatus: (workList: WorkList, date: string, statuses: VisitStatus[]): Visit[] =>
    getVisitsForDay(workList, date).filter(({ status }) => statuses.includes(status)),

  getVisitById: (workList: WorkList, resourceId: string): Visit | undefined =>
    getAllVisits(workList).find(visit => visit.resourceId === resourceId),

  /** Returns the visits whose identity can still be validated by reading the patient's card. */
  getVisitsWithOpenIdentityValidation: (visits: Visit[], patientResourceId: string): Visit[] =>
    getVisitsForPatient(visits, patientResourceId).filter(
      ({ identityValidation, status }) =>
        !IdentityValidationUtil.isChipRead(identityValidation) &&
        (status === VisitStatus.PLANNED || status === VisitStatus.EXECUTED),
    ),

  /** Replaces all visits of a day. */
  set,

  /** Replaces or adds the given visits of a day. */
  update: (workList: WorkList, date: string, visits: Visit[]): WorkList =>
    set(workList, date, updateOrAdd(getVisitsForDay(workList, date), visits)),

  /** Removes the given visits, and the days that are left without any. */
  delete: (workList: WorkList, visits: Pick<Visit, 'resourceId'>[]): WorkList => ({
    ...workList,
    list: workList.list
      .map(day => ({ ...day, visits: remove(day.visits, visits) }))
      .filter(day => day.visits.length > 0),
  }),

  sortVisits,

  getSortedWorkList: (workList: WorkList): WorkList => ({
    ...workList,
    list: workList.list.map(day => ({ ...day, visits: sortVisits(day.visits) })),
  }),
};
