import type { RootState } from '#/core/store/RootState';
import { selectCovidFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import { selectUserProfile } from '#/core/user/userSelectors';
import { localFiles } from '#/device/localFiles';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { Document } from '#/foundation/records/Document';
import { manualIdentityValidationCovid } from '#/foundation/records/IdentityValidation';
import { mapToStatusReasonCode, type StatusReasonCode } from '#/foundation/records/StatusReasonCode';
import type { Visit } from '#/foundation/records/Visit';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';
import { selectActiveDayParts, selectDayParts, selectTours } from './workListSelectors';

/** The files on this device follow on their own, once the server has made the documents. */
const removeLocalFiles = (document: Document): Document => ({
  ...document,
  attachment: isNotBlank(document.resourceId)
    ? (document.attachment ?? []).filter(({ url }) => !localFiles.isLocal(url))
    : [],
});

/** The visit as it is sent. */
export const withoutLocalFiles = (visit: Visit): Visit =>
  visit.documents ? { ...visit, documents: visit.documents.map(removeLocalFiles) } : visit;

/** When a visit without a time took place: with nothing to go by, it would be the midnight before. */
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

/** The visit as the signed-in nurse has carried it out, still with the files on this device. */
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
    ...(visit.documents && { documents: visit.documents.filter(({ attachment }) => attachment?.length > 0) }),
  };
}

/** The visit back in planning. What belongs to its execution is gone: a later one has a time of its own. */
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
    interventions: visit.interventions.map(intervention => ({ ...intervention, status: InterventionStatus.PLANNED })),
    documents: [],
  };
}

export interface VisitCancellation {
  visit: Visit;
  /**
   * The codes of a reason from the list, which stay the same in every language, or a text of the nurse's own. A text that
   * the list has too goes as its code.
   */
  reason: StatusReasonCode[] | string;
}

/** A reason from the list goes as its code, any other one as text. The server sets the status itself. */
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
