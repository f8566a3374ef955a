import type { RootState } from '#/core/store/RootState';
import { selectCovidFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import { selectUserProfile } from '#/core/user/userSelectors';
import { localFiles } from '#/device/localFiles';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { VisitExceptions } from '#/foundation/codes/VisitExceptions';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { Document } from '#/foundation/records/Document';
import { manualIdentityValidationCovid } from '#/foundation/records/IdentityValidation';
import { mapToStatusReasonCode, type StatusReasonCode } from '#/foundation/records/StatusReasonCode';
import type { Visit } from '#/foundation/records/Visit';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { keepChanges } from '#/foundation/util/keepChanges';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';
import { selectActiveDayParts, selectDayParts, selectTours } from './workListSelectors';

/** Files on this device are uploaded separately, once the server has created the documents. */
const removeLocalFiles = (document: Document): Document => ({
  ...document,
  attachment: isNotBlank(document.resourceId)
    ? (document.attachment ?? []).filter(({ url }) => !localFiles.isLocal(url))
    : [],
});

/** Returns the visit as it is sent to the server. */
export const withoutLocalFiles = (visit: Visit): Visit =>
  visit.documents ? { ...visit, documents: visit.documents.map(removeLocalFiles) } : visit;

/**
 * The server replaces a visit's documents by those that are sent, and a new photo doesn't raise the visit's version. So
 * it gets its own `newest` list, with what the nurse has changed since the `former` one: nothing without `documents`.
 */
export const updateDocuments = (newest: Visit, documents?: Document[], former?: Document[]): Visit => ({
  ...newest,
  ...keepChanges({ documents: documents ?? former }, { documents: former }, { documents: newest.documents }),
});

/** Estimates when a visit without a time took place; otherwise it would count as executed at midnight. */
function estimateTime(visit: Visit, state: RootState): string | undefined {
  const readAt = visit.identityValidation?.dateElectronicReadout;
  return readAt?.startsWith(visit.date)
    ? DateUtil.getTimeFromDateTimeString(readAt)
    : WorkListUtil.findDayPart(selectDayParts(state), selectTours(state), visit)?.startTime;
}

export function findExecutionDateTime(visit: Visit, state: RootState): string {
  const { executionDateTime, date, time } = visit;
  if (executionDateTime) {
    return executionDateTime;
  }
  return DateUtil.isToday(date)
    ? DateFormatter.formatIsoNow()
    : DateFormatter.formatIso(date, time || estimateTime(visit, state));
}

/** Returns the visit as executed by the signed-in nurse, still with the files on this device. */
export function prepareExecution(visit: Visit, state: RootState): Visit {
  const executor = selectUserProfile(state)?.practitionerRole ?? visit.executor;
  return {
    ...VisitUtil.addDayPartIdToVisit(visit, selectActiveDayParts(state)),
    executor,
    interventions: visit.interventions.map(intervention => ({
      ...intervention,
      executor,
      responsibleNurse: executor,
    })),
    executionDateTime: findExecutionDateTime(visit, state),
    status: VisitStatus.EXECUTED,
    identityValidation:
      visit.identityValidation ??
      (selectCovidFeatureFlag(state) ? { ...manualIdentityValidationCovid(), ssin: visit.patient.ssin } : undefined),
    // A stored one without files may be a colleague's, whose photos are still being uploaded.
    ...(visit.documents && {
      documents: visit.documents.filter(({ resourceId, attachment }) => resourceId || attachment?.length > 0),
    }),
  };
}

/** Returns the visit as planned again, without the data of its execution. */
export function resetToInitialValues(visit: Visit): Visit {
  const {
    encounterResourceId: _encounter,
    identityValidation: _validation,
    note: _note,
    executionDateTime: _time,
    statusReasonCodes: _codes,
    statusReasonCodeText: _text,
    ...planned
  } = visit;
  return {
    ...planned,
    status: VisitStatus.PLANNED,
    // What the office has noted on a planned visit stays.
    exceptionalEventType: VisitUtil.isVisitExecuted(visit) ? VisitExceptions.NONE : visit.exceptionalEventType,
    interventions: visit.interventions.map(intervention => ({ ...intervention, status: InterventionStatus.PLANNED })),
    documents: [],
  };
}

export interface VisitCancellation {
  visit: Visit;
  /**
   * The codes of a listed reason, which are the same in every language, or the nurse's own text. A text equal to a
   * listed reason is sent as its code.
   */
  reason: StatusReasonCode[] | string;
}

/** Leaves the new status to the server. */
export function prepareCancellation(
  visit: Visit,
  reason: VisitCancellation['reason'],
  { referenceData }: RootState,
): Visit {
  const { identityValidation: _validation, ...base } = VisitUtil.isVisitCancelled(visit)
    ? visit
    : resetToInitialValues(visit);
  if (typeof reason !== 'string') {
    return { ...base, statusReasonCodes: reason, statusReasonCodeText: undefined };
  }
  const listed = referenceData.encounterStatusReasons.data.find(({ description }) => description === reason);
  return {
    ...base,
    statusReasonCodes: listed ? [mapToStatusReasonCode(listed)] : [],
    statusReasonCodeText: listed ? undefined : reason,
  };
}
