import { ExecutedLocationType } from '#/foundation/codes/ExecutedLocationType';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { EXECUTED_STATUS_LIST, VisitStatus } from '#/foundation/codes/VisitStatus';
import type { DayPart } from '#/foundation/records/DayPart';
import type { IdentityValidation } from '#/foundation/records/IdentityValidation';
import type { Intervention } from '#/foundation/records/Intervention';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import type { Patient } from '#/foundation/records/Patient';
import type { Visit } from '#/foundation/records/Visit';
import type { VisitSummary } from '#/foundation/records/VisitSummary';
import type { WorkList } from '#/foundation/records/WorkList';
import { describeWoundCondition } from '#/foundation/records/WoundCondition';
import type { WoundCondition } from '#/foundation/records/WoundCondition';
import { ActionResourceUtil } from './ActionResourceUtil';
import { DateUtil } from './DateUtil';
import { ExecutedLocationUtil } from './ExecutedLocationUtil';
import { matches, splitWords } from './TextUtil';
import { WorkListUtil } from './WorkListUtil';

type WithStatus = Pick<Visit, 'status'>;
type CodeOnly = Pick<InterventionConcept, 'code'>;

const MINIMUM_SEARCH_LENGTH = 3;

const SIMPLE_WOUND_CARE = 'WO_EENVOUD';
const COMPLEX_WOUND_CARE = 'WO_COMPLEX';
const SUPERVISION_PREFIXES = ['WO_TOE_EEN', 'WO_TOE_COM'];
/** The only simple wound care without supervision. */
const UNSUPERVISED_WOUND_CARE = 'WO_EENVOUD_2';

const isVisitPlanned = ({ status }: WithStatus): boolean => status === VisitStatus.PLANNED;
const isVisitExecuted = ({ status }: WithStatus): boolean => EXECUTED_STATUS_LIST.includes(status);
const isVisitInvoiced = (visit: WithStatus): boolean => isVisitExecuted(visit) && visit.status !== VisitStatus.EXECUTED;
const isVisitCancelled = ({ status }: WithStatus): boolean => status === VisitStatus.CANCELLED;

const isWoundCare = (code: string): boolean =>
  code.startsWith(SIMPLE_WOUND_CARE) || code.startsWith(COMPLEX_WOUND_CARE);

/** What has no changed visit remains the same object, so that it isn't persisted again. */
const mapVisits = (workList: WorkList, change: (visit: Visit) => Visit): WorkList => {
  const list = workList.list.map(day => {
    const visits = day.visits.map(change);
    return visits.some((visit, index) => visit !== day.visits[index]) ? { ...day, visits } : day;
  });
  return list.some((day, index) => day !== workList.list[index]) ? { ...workList, list } : workList;
};

/**
 * Until it is executed, a visit at home takes place at the patient's present domicile. It keeps its address if the
 * patient's record has none.
 */
const followDomicile = (visit: Visit): Visit => {
  if (!isVisitPlanned(visit) || visit.location?.type !== ExecutedLocationType.DOMICILE) {
    return visit;
  }
  const domicile = ExecutedLocationUtil.getDomicile(visit.patient);
  return ExecutedLocationUtil.hasAddress(domicile)
    ? { ...visit, location: { ...visit.location, address: domicile.address } }
    : visit;
};

/** The patient's first domicile also becomes the location of a planned visit that has none. */
const updatePatient = (visit: Visit, patient: Patient): Visit => {
  const updated = { ...visit, patient };
  if (!isVisitPlanned(visit) || visit.location?.type) {
    return followDomicile(updated);
  }
  const domicile = ExecutedLocationUtil.getDomicile(patient);
  const isFirst =
    ExecutedLocationUtil.hasAddress(domicile) &&
    !ExecutedLocationUtil.hasAddress(ExecutedLocationUtil.getDomicile(visit.patient));
  return isFirst ? { ...updated, location: domicile } : updated;
};

/** A second wound of a plan doesn't replace the first one on its interventions. */
const canBeCareOf = (intervention: Intervention, { carePlanResourceId, resourceId }: WoundCondition): boolean =>
  Boolean(carePlanResourceId) &&
  intervention.carePlanResourceId === carePlanResourceId &&
  (!intervention.woundConditionResourceId || intervention.woundConditionResourceId === resourceId);

/** Several acts of one code treat as many wounds: a new one only belongs to the act that the nurse has pressed. */
const isCareOf = (intervention: Intervention, wound: WoundCondition, { interventions }: Visit): boolean =>
  canBeCareOf(intervention, wound) &&
  (Boolean(intervention.woundConditionResourceId) ||
    interventions.filter(({ code }) => code.code === intervention.code.code).filter(other => canBeCareOf(other, wound))
      .length === 1);

const updateVisitWithWoundCondition = (visit: Visit, woundCondition: WoundCondition): Visit => ({
  ...visit,
  interventions: visit.interventions.map(intervention =>
    isCareOf(intervention, woundCondition, visit)
      ? {
          ...intervention,
          woundConditionResourceId: woundCondition.resourceId,
          woundConditionDescription: describeWoundCondition(woundCondition),
        }
      : intervention,
  ),
});

const removeWoundCondition = <Changed extends Partial<Visit>>(visit: Changed, resourceId?: string): Changed => {
  const isLinked = ({ woundConditionResourceId }: Intervention) =>
    Boolean(resourceId) && woundConditionResourceId === resourceId;
  return visit.interventions?.some(isLinked)
    ? {
        ...visit,
        interventions: visit.interventions.map(intervention =>
          isLinked(intervention)
            ? { ...intervention, woundConditionResourceId: undefined, woundConditionDescription: undefined }
            : intervention,
        ),
      }
    : visit;
};

const COMPARED_FIELDS = [
  'woundConditionResourceId',
  'prescriptionResourceId',
  'carePlanResourceId',
  'resourceId',
  'status',
  'note',
] as const;

const isSameIntervention = (a: Intervention, b?: Intervention): boolean =>
  b !== undefined &&
  a.interventionRequest?.resourceId === b.interventionRequest?.resourceId &&
  COMPARED_FIELDS.every(field => a[field] === b[field]);

const areSameInterventions = (a: Intervention[], b: Intervention[]): boolean =>
  a.length === b.length && a.every((intervention, index) => isSameIntervention(intervention, b[index]));

/** A missing field equals an undefined one, because forms add undefined fields. */
const isSameIdentityValidation = (a?: IdentityValidation, b?: IdentityValidation): boolean => {
  if (!a || !b) {
    return a === b;
  }
  const fields = Object.keys({ ...a, ...b }) as (keyof IdentityValidation)[];
  return fields.every(field => a[field] === b[field]);
};

export const VisitUtil = {
  isVisitPlanned,
  isVisitCancelled,
  isVisitInvoiced,
  isVisitClosed: (visit: WithStatus): boolean => isVisitInvoiced(visit) || isVisitCancelled(visit),
  isVisitExecuted,
  isVisitInFuture: (visit: Pick<Visit, 'status' | 'date'>): boolean =>
    isVisitPlanned(visit) && DateUtil.isDateInFuture(visit.date),

  /** Returns whether the nurse can still save it: nobody has deleted, cancelled or invoiced it. */
  canSaveAgain: (visit?: Visit): boolean =>
    visit !== undefined &&
    !VisitUtil.isVisitCancelled(visit) &&
    !ActionResourceUtil.isActionDisallowed(visit, 'VISIT_UPDATE'),

  /** Ask it when the nurse presses something: the visit may be tomorrow's when it opens, and today's after midnight. */
  canSaveToday: (visit: Visit): boolean => VisitUtil.canSaveAgain(visit) && !VisitUtil.isVisitInFuture(visit),

  /** Searches each word in the patient's names and the street and city of the visit. */
  filter: ({ patient, location }: Visit | VisitSummary, search: string = ''): boolean =>
    search.length < MINIMUM_SEARCH_LENGTH ||
    splitWords(search).every(word =>
      [patient.firstName, patient.lastName, location?.address?.street, location?.address?.city].some(text =>
        matches(text, word),
      ),
    ),

  containsVisit: (workList: WorkList, { resourceId }: Pick<Visit, 'resourceId'>): boolean =>
    WorkListUtil.getVisitById(workList, resourceId) !== undefined,

  updateVisit: (workList: WorkList, visit: Visit, onlyNewer: boolean = false): WorkList =>
    mapVisits(workList, stored =>
      stored.resourceId === visit.resourceId && (!onlyNewer || stored.version < visit.version) ? visit : stored,
    ),

  updatePatientInformationOnAllVisits: (workList: WorkList, patient: Patient): WorkList =>
    VisitUtil.updatePatients(workList, ({ resourceId }) => (resourceId === patient.resourceId ? patient : undefined)),

  /** `findNewer` returns the newer record of a visit's patient, if there is one. */
  updatePatients: (workList: WorkList, findNewer: (patient: Patient) => Patient | undefined): WorkList =>
    mapVisits(workList, visit => {
      const newer = findNewer(visit.patient);
      return newer ? updatePatient(visit, newer) : visit;
    }),

  followDomicile,

  /** Of the executed visits, only those change that have treated this wound already. */
  updateWoundConditionOnAllVisits: (
    workList: WorkList,
    carePlanResourceId: string,
    woundCondition: WoundCondition,
  ): WorkList =>
    mapVisits(workList, visit =>
      visit.interventions.some(
        intervention =>
          intervention.carePlanResourceId === carePlanResourceId &&
          (isVisitPlanned(visit) || intervention.woundConditionResourceId === woundCondition.resourceId),
      )
        ? updateVisitWithWoundCondition(visit, woundCondition)
        : visit,
    ),

  updateVisitWithWoundCondition,

  /** For a wound that the server has refused. */
  removeWoundCondition,
  removeWoundConditionFromAllVisits: (workList: WorkList, woundConditionResourceId?: string): WorkList =>
    mapVisits(workList, visit => removeWoundCondition(visit, woundConditionResourceId)),

  /** Compares by reference, because two new interventions can have equal fields. */
  updateInterventionWithCondition: (
    interventions: Intervention[],
    changed: Intervention,
    woundConditionResourceId?: string,
  ): Intervention[] =>
    interventions.map(intervention =>
      intervention === changed ? { ...intervention, woundConditionResourceId } : intervention,
    ),

  updateInterventionRequestOnVisit: (visit: Visit, interventionRequest: InterventionRequest): Visit => ({
    ...visit,
    interventions: visit.interventions.map(intervention =>
      intervention.interventionRequest?.resourceId === interventionRequest.resourceId
        ? { ...intervention, interventionRequest }
        : intervention,
    ),
  }),
  updateInterventionRequestOnAllVisits: (workList: WorkList, request: InterventionRequest): WorkList =>
    mapVisits(workList, visit =>
      visit.interventions.some(({ interventionRequest }) => interventionRequest?.resourceId === request.resourceId)
        ? VisitUtil.updateInterventionRequestOnVisit(visit, request)
        : visit,
    ),

  /** `findNewer` returns the newer copy of a prescription, if there is one. An executed visit keeps what was given. */
  updateInterventionRequests: (
    workList: WorkList,
    findNewer: (request: InterventionRequest) => InterventionRequest | undefined,
  ): WorkList =>
    mapVisits(workList, visit =>
      isVisitPlanned(visit)
        ? visit.interventions
            .flatMap(({ interventionRequest }) => (interventionRequest && findNewer(interventionRequest)) ?? [])
            .reduce(VisitUtil.updateInterventionRequestOnVisit, visit)
        : visit,
    ),

  setStatusForInterventionAtIndex: (position: number, visit: Visit, status: InterventionStatus): Visit => ({
    ...visit,
    interventions: visit.interventions.map((intervention, index) =>
      index === position ? { ...intervention, status } : intervention,
    ),
  }),

  /** Returns `PLANNED` when the statuses differ. */
  getStatusOfAllInterventions: ([first, ...others]: Intervention[]): InterventionStatus =>
    first && others.every(({ status }) => status === first.status) ? first.status : InterventionStatus.PLANNED,

  noPlannedInterventions: (interventions: Intervention[]): boolean =>
    interventions.every(({ status }) => status !== InterventionStatus.PLANNED),

  isWoundCareIntervention: (concept?: CodeOnly, includeSupervision: boolean = false): boolean =>
    concept !== undefined &&
    (isWoundCare(concept.code) ||
      (includeSupervision && SUPERVISION_PREFIXES.some(prefix => concept.code.startsWith(prefix)))),

  isWoundCareInterventionWithWoToePossibility: ({ code }: CodeOnly): boolean =>
    isWoundCare(code) && code !== UNSUPERVISED_WOUND_CARE,

  /** Doesn't change a visit that already has a part of the day or a tour. */
  addDayPartIdToVisit: <V extends Pick<Visit, 'dayPartResourceId' | 'tourResourceId' | 'time'>>(
    visit: V,
    dayParts: DayPart[] = [],
  ): V => {
    const { time } = visit;
    if (visit.dayPartResourceId || visit.tourResourceId) {
      return visit;
    }
    const dayPart = time ? dayParts.find(part => WorkListUtil.isVisitTimeInDaypart(time, part)) : undefined;
    return { ...visit, dayPartResourceId: dayPart?.resourceId };
  },

  didVisitChange: (visit: Visit, original?: Visit): boolean =>
    original !== undefined &&
    ((visit.interventions.length > 0
      ? !areSameInterventions(visit.interventions, original.interventions)
      : !isVisitExecuted(visit)) ||
      (visit.note ?? '') !== (original.note ?? '') ||
      visit.exceptionalEventType !== original.exceptionalEventType ||
      !isSameIdentityValidation(visit.identityValidation, original.identityValidation) ||
      JSON.stringify(visit.documents ?? []) !== JSON.stringify(original.documents ?? [])),

  /** Whether an intervention was removed. Added ones don't count. */
  isOriginalInterventionListUpdated: (original?: Intervention[], current?: Intervention[]): boolean => {
    if (!original || !current) {
      return original !== current;
    }
    return (
      original.length > current.length ||
      original.some(({ code }) => !current.some(intervention => intervention.code.code === code.code))
    );
  },
};
